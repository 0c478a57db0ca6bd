const list = (names: string): readonly string[] => names.trim().split(/,\s+/);

/*
 * Careers draw people by their places in the first two lists: whoever changes these changes who
 * appears in every career. Surnames that dozens of footballers share, like Silva, are left out.
 */

export const FIRST = list(`
  Adriano, Alan, Alex, Alexandre, Anderson, André, Antônio, Arthur, Augusto, Breno, Bruno, Caio,
  Caíque, Carlos, Cássio, Cauã, César, Cláudio, Cristiano, Daniel, Danilo, Davi, Diego, Douglas,
  Eduardo, Elias, Emerson, Enzo, Erick, Everton, Ezequiel, Fabiano, Fábio, Felipe, Fernando,
  Flávio, Francisco, Gabriel, Geraldo, Gilberto, Guilherme, Gustavo, Heitor, Hélio, Henrique,
  Igor, Isaac, Ismael, Ivan, Jefferson, João, Joel, Jonas, Jonathan, José, Juliano, Júlio,
  Kauan, Kevin, Leandro, Leonardo, Levi, Lorenzo, Lucas, Luciano, Luís, Marcelo, Márcio, Marcos,
  Mário, Matheus, Michel, Moacir, Murilo, Natan, Nelson, Nicolas, Otávio, Pablo, Patrick, Paulo,
  Pedro, Rafael, Raimundo, Ramon, Raul, Renan, Renato, Ricardo, Roberto, Robson, Rodrigo,
  Rogério, Ruan, Samuel, Saulo, Sérgio, Silas, Tarcísio, Thales, Thiago, Valdir, Victor,
  Vinícius, Wallace, Wellington, Wesley, William, Yago, Yuri
`);

export const LAST = list(`
  Abreu, Aguiar, Almeida, Amaral, Antunes, Arruda, Azevedo, Bandeira, Barbosa, Barreto, Bastos,
  Bezerra, Bonfim, Braga, Brito, Caldas, Carneiro, Cavalcanti, Cordeiro, Coutinho, Damasceno,
  Dantas, Diniz, Dornelles, Esteves, Farias, Feitosa, Ferraz, Fontes, Freitas, Furtado, Gouveia,
  Guerra, Guimarães, Gurgel, Leal, Lemos, Lessa, Linhares, Lopes, Lucena, Macedo, Machado,
  Maciel, Magalhães, Marques, Mascarenhas, Medeiros, Melo, Mesquita, Monteiro, Montenegro,
  Moreira, Moura, Muniz, Nascimento, Negreiros, Nogueira, Noronha, Novaes, Palhares, Pedrosa,
  Pimentel, Pinheiro, Portela, Prado, Rangel, Rezende, Ribas, Rocha, Saldanha, Sales, Sampaio,
  Saraiva, Silveira, Simões, Siqueira, Toledo, Trindade, Valadares, Vasconcelos, Ventura, Vilela
`);

/** Well-known footballers and coaches. */
export const BLOCK = list(`
  Abel Braga, Alex Sandro, Alex Teixeira, Alex Telles, Alexandre Pato, Alisson Becker,
  Antônio Lopes, Arthur Antunes, Arthur Melo, Breno Lopes, Bruno Guimarães, Bruno Henrique,
  Bruno Melo, César Sampaio, Cláudio Coutinho, Daniel Alves, Danilo Barbosa, David Luiz,
  Diego Alves, Diego Costa, Diego Farias, Diego Ribas, Diego Souza, Djalma Santos,
  Dorival Júnior, Douglas Costa, Douglas Luiz, Éder Militão, Emerson Leão, Everton Ribeiro,
  Fábio Carille, Felipe Melo, Fernando Diniz, Gabriel Barbosa, Gabriel Jesus, Gabriel Magalhães,
  Gabriel Martinelli, Gilberto Silva, Guilherme Siqueira, Gustavo Scarpa, Henrique Almeida,
  João Saldanha, Joel Santana, Júlio Baptista, Leandro Amaral, Leandro Machado, Leonardo Moura,
  Lucas Braga, Lucas Lima, Lucas Moura, Lucas Paquetá, Luís Fabiano, Mano Menezes,
  Marcos Assunção, Marcos Rocha, Mário Zagallo, Matheus Cunha, Matheus Nascimento,
  Michel Bastos, Moacir Barbosa, Nilton Santos, Osvaldo Brandão, Paulo Almeida, Paulo Autuori,
  Pedro Rocha, Pelé, Rafael Marques, Rafael Moura, Raphael Veiga, Renato Abreu,
  Renato Portaluppi, Ricardo Gomes, Ricardo Oliveira, Ricardo Rocha, Roberto Carlos,
  Roberto Dinamite, Roberto Firmino, Rodrigo Muniz, Rogério Ceni, Telê Santana, Thiago Neves,
  Thiago Silva, Vanderlei Luxemburgo, Victor Ferraz, Vinícius Júnior, Wellington Monteiro,
  William Machado, Yuri Alberto
`);

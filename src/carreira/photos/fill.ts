type Lookup = (id: string) => Promise<string | null>;

async function show(image: HTMLImageElement, get: Lookup) {
  const { foto: id, fotoPedida: asked } = image.dataset;
  const frame = image.parentElement;
  if (!id || id === asked) return;
  image.dataset.fotoPedida = id;
  frame?.classList.remove('ok');
  const data = await get(id);
  if (!data || !image.isConnected || image.dataset.foto !== id) return;
  image.src = data;
  frame?.classList.add('ok');
}

/** Shows the photos that a screen asks for by `data-foto`; where one is missing, the crest stays. */
export function fillWith(get: Lookup, screen: ParentNode | null | undefined) {
  for (const image of screen?.querySelectorAll<HTMLImageElement>('img[data-foto]') ?? []) {
    void show(image, get);
  }
}

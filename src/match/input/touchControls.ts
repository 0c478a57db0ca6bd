import './touchControls.css';
import { html, type TemplateResult } from 'lit-html';
import { icons } from '#look';
import { matchIcons } from '../icons.ts';
import { touchStick } from './touchStick.ts';

const button = (control: string, label: string, icon: TemplateResult, name = label) =>
  html`<button data-control=${control} aria-label=${name}>${icon}<span>${label}</span></button>`;

const arrow = (control: string, name: string) =>
  html`<button data-control=${control} aria-label=${name}>${icons.arrow}</button>`;

/** The match screen listens to whatever carries a `data-control`. */
export const touchControls = html`<div
  class="touch-controls"
  role="group"
  aria-label="Controles de toque"
>
  <div
    id="touch-stick"
    role="img"
    aria-label="Mover jogador"
    @pointerdown=${touchStick.press}
    @pointermove=${touchStick.move}
    @pointerup=${touchStick.release}
    @pointercancel=${touchStick.release}
    @lostpointercapture=${touchStick.release}
  >
    <i class="stick-base"><i class="stick-knob"></i></i>
  </div>
  <div class="touch-pad">
    ${arrow('up', 'Mover para cima')} ${arrow('left', 'Mover para a esquerda')}
    ${arrow('right', 'Mover para a direita')} ${arrow('down', 'Mover para baixo')}
  </div>
  ${button('sprint', 'Impulso', icons.bolt)}
  <div class="touch-actions" role="group" aria-label="Ações do jogador">
    <div class="with-ball">
      ${button('feint', 'Finta', matchIcons.feint)} ${button('cut', 'Corte', matchIcons.cut)}
      ${button('dribble', 'Arrancada', matchIcons.dash)}
      ${button('pass', 'Passe', icons.arrow, 'Passar a bola')}
      ${button('shoot', 'Chute', matchIcons.ball, 'Chutar ao gol')}
    </div>
    <div class="without-ball">
      ${button('switch', 'Troca', icons.swap, 'Trocar jogador')}
      ${button('press', 'Pressão', matchIcons.press)}
      ${button('tackle', 'Desarme', matchIcons.tackle)}
      ${button('slide', 'Carrinho', matchIcons.slide)}
    </div>
  </div>
</div>`;

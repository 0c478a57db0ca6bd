import './touchControls.css';
import { html, type TemplateResult } from 'lit-html';
import { icons } from '#look';
import { matchIcons } from '../icons.ts';
import { ORDERS, type OrderName } from './controlTables.ts';
import { touchStick } from './touchStick.ts';

const button = (order: OrderName, icon: TemplateResult, name = ORDERS[order].label) =>
  html`<button data-control=${order} aria-label=${name}>
    ${icon}<span>${ORDERS[order].label}</span>
  </button>`;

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
  ${button('sprint', icons.bolt)}
  <div class="touch-actions" role="group" aria-label="Ações do jogador">
    <div class="with-ball">
      ${button('feint', matchIcons.feint)} ${button('cut', matchIcons.cut)}
      ${button('dribble', matchIcons.dash)}
      ${button('pass', icons.arrow, 'Passar a bola')}
      ${button('shoot', matchIcons.ball, 'Chutar ao gol')}
    </div>
    <div class="without-ball">
      ${button('switch', icons.swap, 'Trocar jogador')}
      ${button('press', matchIcons.press)}
      ${button('tackle', matchIcons.tackle)}
      ${button('slide', matchIcons.slide)}
    </div>
  </div>
</div>`;

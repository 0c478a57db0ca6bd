/** Ends every movement that has begun, so that nothing stays half seen where the page's clock stalls. */
export function finishMotion(host: HTMLElement): void {
  for (const animation of host.getAnimations({ subtree: true })) {
    const { timeline, effect } = animation;
    const end = effect?.getComputedTiming().endTime;
    if (timeline === document.timeline && Number.isFinite(end)) animation.finish();
  }
}

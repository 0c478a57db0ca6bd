/** Features of the portrait library that suit grown men; what stands more often is more common. */
interface Looks {
  hair: string[];
  beard: string[];
  /** Wrinkles on the forehead, dimples and the like. */
  lines: string[];
  glasses: string[];
  accessories: string[];
}

const words = (text: string): string[] => text.trim().split(/\s+/);

export const YOUNG: Looks = {
  hair: words(`
    afro bald blowoutFade cornrows crop crop-fade crop-fade crop-fade2 curly curly3 curlyFade1
    curlyFade1 curlyFade2 faux-hawk fauxhawk-fade high juice messy messy-short middle-part
    parted short short-fade short-fade-2 short2 short3 spike2 spike4 tall-fade`),
  beard: words(`
    none none none none none none none none beard1 beard2 chin-strap chin-strapStache fullgoatee2
    goatee1 goatee1-stache goatee12 goatee19 mustache-thin mustache1 neckbeard2 sideburns3 soul
    soul-stache`),
  lines: words('none none none none chin2 freckles1'),
  glasses: ['none'],
  accessories: words('none none none none none none none none none none none headband'),
};

export const OLDER: Looks = {
  hair: words('bald crop curly parted short short short-bald short-bald short2 short2 short3'),
  beard: words('none none none beard1 beard2 fullgoatee3 goatee19 mustache1 mustache1'),
  lines: words('forehead2 forehead3 forehead4 forehead5'),
  glasses: words('none none none glasses2-black'),
  accessories: ['none'],
};

export const HEADS = words(`
  head1 head2 head4 head5 head6 head7 head8 head9 head11 head12 head13 head14`);
export const EYES = words('eye2 eye4 eye6 eye9 eye10 eye12 eye13 eye14 eye15 eye18 eye19');
export const BROWS = words(`
  eyebrow1 eyebrow2 eyebrow3 eyebrow4 eyebrow5 eyebrow6 eyebrow7 eyebrow9 eyebrow11 eyebrow13
  eyebrow15 eyebrow20`);
export const NOSES = words(`
  nose1 nose2 nose3 nose5 nose6 nose7 nose8 nose9 nose10 nose11 nose12`);
export const MOUTHS = words(`
  closed mouth2 mouth3 mouth5 mouth6 mouth7 side smile smile3 smile-closed straight`);

/** Skin with the hair colours that go with it, from fair to dark. */
export const COMPLEXIONS: { skin: string; hair: string[] }[] = [
  { skin: '#f2d6cb', hair: ['#272421', '#5a3825', '#b55239', '#d7bf91'] },
  { skin: '#e6bfa6', hair: ['#272421', '#3d2314', '#5a3825', '#cc9966'] },
  { skin: '#ddb08f', hair: ['#272421', '#3d2314', '#2c1608'] },
  { skin: '#cf9c76', hair: ['#272421', '#1c1008', '#3d2314'] },
  { skin: '#bf8763', hair: ['#272421', '#1c1008'] },
  { skin: '#b07a58', hair: ['#272421', '#1c1008'] },
  { skin: '#a06448', hair: ['#272421'] },
  { skin: '#8a5544', hair: ['#272421'] },
  { skin: '#74453d', hair: ['#272421'] },
  { skin: '#5c3937', hair: ['#272421'] },
];
export const GREYING = ['#3a3633', '#5b5754', '#8d8d8d', '#b9b9b9', '#e2e0dc'];

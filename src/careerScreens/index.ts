export { type CarreiraUI, createCareerScreens } from './careerScreens.ts';

/*
 * Phases that SplashData.Update steps through in this order for one image.
 */
namespace FleetClient;

public enum ESplashStatus
{
    None = 0,
    FadeIn = 1,
    OnShow = 2,
    FadeOut = 3,
}

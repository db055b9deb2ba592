namespace FleetEngine;

/// <summary>Allowed orientations of a mobile device. No effect on desktops.</summary>
[Flags]
public enum ScreenOrientations
{
    Portrait = 1,
    PortraitUpsideDown = 2,
    LandscapeLeft = 4,
    LandscapeRight = 8,
    Any = Portrait | PortraitUpsideDown | LandscapeLeft | LandscapeRight,
}

namespace FleetEngine;

/// <summary>The ways a device may be held. A desktop screen stays as it is.</summary>
[Flags]
public enum ScreenOrientations
{
    Portrait = 1,
    PortraitUpsideDown = 2,
    LandscapeLeft = 4,
    LandscapeRight = 8,
    Any = Portrait | PortraitUpsideDown | LandscapeLeft | LandscapeRight,
}

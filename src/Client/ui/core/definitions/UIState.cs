namespace FleetClient;

/// <summary>Visibility state of a panel.</summary>
[Scripted]
public enum UIState
{
    /// <summary>The panel exists but was never shown.</summary>
    None = 0,
    Show = 1,

    /// <summary>The panel is appearing, until its state becomes <see cref="Show"/>.</summary>
    ShowAnim = 2,
    Hide = 3,

    /// <summary>The panel is disappearing, until its state becomes <see cref="Hide"/>.</summary>
    HideAnim = 4,
}

namespace FleetClient;

/// <summary>Where a panel stands between hidden and shown.</summary>
[Scripted]
public enum UIState
{
    /// <summary>Made, but never shown.</summary>
    None = 0,
    Show = 1,

    /// <summary>On its way to <see cref="Show"/>.</summary>
    ShowAnim = 2,
    Hide = 3,

    /// <summary>On its way to <see cref="Hide"/>.</summary>
    HideAnim = 4,
}

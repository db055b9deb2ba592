namespace FleetClient;

/// <summary>Visibility state of a panel.</summary>
[Scripted]
public enum UIState
{
    /// <summary>Created but never shown.</summary>
    None = 0,
    Show = 1,

    /// <summary>Transition to <see cref="Show"/>.</summary>
    ShowAnim = 2,
    Hide = 3,

    /// <summary>Transition to <see cref="Hide"/>.</summary>
    HideAnim = 4,
}

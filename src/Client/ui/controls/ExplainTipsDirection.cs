namespace FleetClient;

/// <summary>The side of a control on which its explanation opens.</summary>
[Scripted]
public enum ExplainTipsDirection
{
    None,
    Right,
    RightTop,
    RightBottom,
    Left,
    LeftTop,
    LeftBottom,
    Top,
    Bottom,
}

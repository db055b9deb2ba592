namespace FleetClient;

/// <summary>Side of a control on which its tooltip opens.</summary>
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

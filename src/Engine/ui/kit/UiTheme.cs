using System.Numerics;

namespace FleetEngine;

/// <summary>Colours, sizes and timings of the game's visual style. Sizes are for a canvas of 2532 x 1170 units.</summary>
public static class UiTheme
{
    public static readonly Color Space = Color.Hex("#060B18");
    public static readonly Color Panel = Color.Hex("#101A2E", 0.85f);

    /// <summary>Background of elements inside a panel, such as input fields and rows.</summary>
    public static readonly Color Inset = Color.Hex("#0A1222", 0.9f);
    public static readonly Color Border = Color.Hex("#2C4A73");

    /// <summary>Colour of interactive elements and of the player's own units.</summary>
    public static readonly Color Accent = Color.Hex("#4FC8FF");
    public static readonly Color Warning = Color.Hex("#FFB547");
    public static readonly Color Enemy = Color.Hex("#FF5A3C");
    public static readonly Color Text = Color.Hex("#DCE8F5");
    public static readonly Color SecondaryText = Color.Hex("#8CA3BF");

    public const float TitleSize = 48f;
    public const float BodySize = 32f;
    public const float SmallSize = 26f;

    /// <summary>Space between elements, and between elements and the edge of their panel.</summary>
    public const float Gap = 24f;

    /// <summary>Height of buttons, input fields and other controls.</summary>
    public const float ControlHeight = 76f;

    /// <summary>Duration of opening and closing animations of panels.</summary>
    public const float PanelSeconds = 0.25f;

    /// <summary>
    /// Sizes of a panel's cut corners, for <see cref="PanelShape.Cuts"/>: upper left and lower right.
    /// </summary>
    public static readonly Vector4 PanelCuts = new(0f, 28f, 0f, 28f);
    public static readonly Vector4 ControlCuts = new(0f, 14f, 0f, 14f);

    /// <summary>Tints of widgets by state: brighter under the pointer and darker while pressed.</summary>
    public static readonly StateColors States = new()
    {
        Highlighted = new Color(1.35f, 1.35f, 1.35f),
        Selected = new Color(1.2f, 1.2f, 1.2f),
        Pressed = new Color(0.65f, 0.65f, 0.65f),
        Disabled = new Color(0.7f, 0.7f, 0.7f, 0.4f),
        FadeSeconds = 0.12f,
    };
}

using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>What a panel's template says about the window or screen around its content.</summary>
public sealed class PanelFrame : Component
{
    [Authored] public SceneObject? Body;

    [Authored] public TextCus? TitleText;

    [Authored]
    public string Title
    {
        get => TitleText?.Text ?? "";
        set => TitleText?.Text = value;
    }

    /// <summary>The title by its number among the panels' texts.</summary>
    [Authored]
    public int TitleId
    {
        get => TitleText?.m_ExtractTextId ?? 0;
        set => TitleText?.m_ExtractTextId = value;
    }

    /// <summary>The window's size in units.</summary>
    [Authored]
    public Vector2 Size
    {
        get => Exists(Body) ? UiRect.Of(Body).SizeDelta : default;
        set
        {
            if (Exists(Body))
            {
                UiRect.Of(Body).SizeDelta = value;
            }
        }
    }
}

using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Title and window size of a panel, set in its template.</summary>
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

    /// <summary>Id of the localised text that is the panel's title.</summary>
    [Authored]
    public int TitleId
    {
        get => TitleText?.m_ExtractTextId ?? 0;
        set => TitleText?.m_ExtractTextId = value;
    }

    /// <summary>Window size in UI units.</summary>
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

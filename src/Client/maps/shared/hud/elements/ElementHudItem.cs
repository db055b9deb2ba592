using FleetEngine;

namespace FleetClient;

/// <summary>
/// Label above or below an element. Hidden where it would be covered by the title bar of the map, and faint while a ship is
/// in front of it.
/// </summary>
public abstract class ElementHudItem(SceneObject go) : UIFollow3DItemBase(go)
{
    /// <summary>Opacity behind a ship.</summary>
    private const float Faint = 0.2f;

    /// <summary>Change of the opacity per second.</summary>
    private const float FadeSpeed = 3f;

    private readonly CanvasGroup? look = go.GetComponent<CanvasGroup>();

    internal bool IsBehindShip { get; set; }

    /// <summary>False if the label has to stay readable behind ships.</summary>
    protected virtual bool CanFade => true;

    public override void Update()
    {
        base.Update();
        look?.Alpha = Maths.MoveTowards(look.Alpha, IsBehindShip && CanFade ? Faint : 1f, FadeSpeed * Clock.UnscaledDelta);
        if (Area.Max.Y > DScreenManager.Instance.RealHeight - HeadSpacing.TopBar)
        {
            m_rootRectTran.Transform.LocalScale = default;
        }
    }
}

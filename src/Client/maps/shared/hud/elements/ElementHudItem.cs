using FleetEngine;

namespace FleetClient;

/// <summary>
/// Label above or below an element. Hidden where the title bar of the map or the hint would cover it, and faint while a ship
/// is in front of it.
/// </summary>
public abstract class ElementHudItem(SceneObject go, int entityId) : UIFollow3DItemBase(go)
{
    /// <summary>Opacity behind a ship.</summary>
    private const float Faint = 0.2f;

    /// <summary>Change of the opacity per second.</summary>
    private const float FadeSpeed = 3f;

    private readonly CanvasGroup? look = go.GetComponent<CanvasGroup>();

    public int EntityId { get; } = entityId;

    internal bool IsBehindShip { get; set; }

    /// <summary>False if the label has to stay readable behind ships.</summary>
    protected virtual bool CanFade => true;

    public override void Update()
    {
        base.Update();
        look?.Alpha = Maths.MoveTowards(look.Alpha, IsBehindShip && CanFade ? Faint : 1f, FadeSpeed * Clock.UnscaledDelta);
        if (HeadSpacing.IsBehindHeader(Area))
        {
            m_rootRectTran.Transform.LocalScale = default;
        }
    }
}

using FleetEngine;

namespace FleetClient;

/// <summary>
/// Label above or below an element. Hidden where the title bar of the map or the hint would cover it, and faint while a ship
/// is in front of it.
/// </summary>
public abstract class ElementHudItem(SceneObject go, int entityId) : UIFollow3DItemBase(go)
{
    /// <summary>Opacity behind a ship.</summary>
    private const float FadedAlpha = 0.2f;

    /// <summary>Change of the opacity per second.</summary>
    private const float FadeSpeed = 3f;

    private readonly CanvasGroup? canvasGroup = go.GetComponent<CanvasGroup>();

    public int EntityId { get; } = entityId;

    internal bool IsBehindShip { get; set; }

    /// <summary>False if the label has to stay readable behind ships.</summary>
    protected virtual bool CanFade => true;

    public override void Update()
    {
        base.Update();
        canvasGroup?.Alpha =
            Maths.MoveTowards(canvasGroup.Alpha, IsBehindShip && CanFade ? FadedAlpha : 1f, FadeSpeed * Clock.UnscaledDelta);
        if (FleetLabelLayout.IsBehindHeader(Area))
        {
            m_rootRectTran.Transform.LocalScale = default;
        }
    }
}

/*
 * Points an edge arrow at one ship and shows it depending on what EdgeArrow.PointTo returns for
 * the ship's position. PositionIndicatorPanel creates the item, calls Update and destroys it when
 * the ship leaves its normal state. ShipMarked events switch the mark on the arrow, separately
 * from the arrow's own visibility.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Off-screen arrow to one ship. Arrows to marked ships are highlighted; a click on the mark orders the selected ships to attack.
/// </summary>
public sealed class PositionIndicatorItem : IShipView
{
    private readonly Spaceship ownerSP;
    private readonly int ownerId;
    private readonly SceneObject rootGO;
    private readonly EdgeArrow arrow;
    private readonly ImageCus? imgArrow;
    private readonly SceneObject? target;

    public PositionIndicatorItem(Spaceship ownerSP, SceneObject rootGO)
    {
        (this.ownerSP, ownerId) = (ownerSP, ownerSP.EntityId);
        (this.rootGO, arrow) = (rootGO, new EdgeArrow(rootGO));
        rootGO.Name = $"PII_OEI({ownerId})";
        imgArrow = rootGO.Transform.Find("ImgArrow")?.GetComponent<ImageCus>();
        target = imgArrow?.Transform.Find("ImgTarget")?.Owner;
        target?.GetComponent<ButtonCus>()?.Clicked += () => SPSelectManager.Instance.SetSPTarget(ownerSP);
        SetArrowColor();
        BattleEvents.ShipMarked.Listen(ShowOrHideTarget);
        // Called after subscribing, so that a ShipMarked event it raises reaches this item too.
        BattleMissionManager.Instance.SetTargetHeadMsgHint();
    }

    public int GetOwnerSPEI() => ownerId;

    /// <summary>
    /// Has to stay the opposite of PositionIndicatorPanel.IsShownFor; otherwise an arrow could be
    /// created and destroyed in turns.
    /// </summary>
    public bool IsNeedDestroy() => !ownerSP.IsInNormalState();

    public void SetArrowColor() =>
        imgArrow?.SwapSpriteByIndex(ownerSP.m_campId == BattleRDataManager.Instance.m_ownSideCampId ? 0 : 1);

    public void Update() => ShowOrHide(arrow.PointTo(ownerSP.Position));

    /// <summary>
    /// The mark is a child of the arrow image: it disappears with the arrow and keeps its own state
    /// until the arrow returns.
    /// </summary>
    public void ShowOrHide(bool isShow) => imgArrow?.Owner.Active = isShow;

    public void Destroy()
    {
        BattleEvents.ShipMarked.Listen(ShowOrHideTarget, isAdd: false);
        EngineObject.Destroy(rootGO);
    }

    private void ShowOrHideTarget(int entityId, bool isShow)
    {
        if (entityId == ownerId)
        {
            target?.Active = isShow;
            if (isShow)
            {
                rootGO.Transform.SetAsLastSibling(); // in front of other arrows
            }
        }
    }
}

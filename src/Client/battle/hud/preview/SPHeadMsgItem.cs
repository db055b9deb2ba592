/*
 * Shows life, shield and buffs above a ship in a device preview. Update moves the item to the
 * ship's place on screen and refreshes both bars, while the buffs change only when an event
 * reports it. The events carry an entity id, so each handler first checks that its own ship is
 * meant. The constructor subscribes and Destroy unsubscribes, so both have to be paired.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Health bar, shield bar and buffs of a ship in a device preview.</summary>
public sealed class SPHeadMsgItem : IShipView
{
    private readonly Spaceship m_ownerSP;
    private readonly int ownerId;
    private readonly SceneObject m_rootGO;
    private readonly UiRect m_rootRT;
    private readonly LifeComp m_lifeComp;
    private readonly ShieldHpComp m_spShieldHpComp;
    private readonly SPBuffInfoComp m_buffInfoComp;

    public SPHeadMsgItem(Spaceship ownerSP, SceneObject rootGO)
    {
        (m_ownerSP, ownerId) = (ownerSP, ownerSP.EntityId);
        (m_rootGO, m_rootRT) = (rootGO, UiRect.Of(rootGO));
        rootGO.Name = $"HMI_OEI({ownerId})";
        var uiRef = rootGO.GetComponent<UIReference>();
        m_lifeComp = new LifeComp(ownerSP, rootGO.Transform.Find("LifeComp"));
        m_spShieldHpComp = new ShieldHpComp(ownerSP, uiRef.Find<UiRect>("ShiledHpComp"));
        m_buffInfoComp = new SPBuffInfoComp(
            ownerSP, uiRef.Find<UiRect>("BuffInfoComp"), uiRef?.GetSceneObject("BuffIconItem"));
        // Comes last, because the handlers need the buff row to exist.
        AddOrRemoveListeners(isAdd: true);
    }

    public int GetOwnerSPEI() => ownerId;

    /// <summary>
    /// Only reports that the ship is gone; whoever asks has to call Destroy.
    /// </summary>
    public bool IsNeedDestroy() => !m_ownerSP.IsExist();

    public void Update()
    {
        // Adds the offset in world space before projecting, so the item follows the top of the
        // ship at any camera distance.
        m_rootRT.AnchoredPosition = BattleMathf.WorldToScreenPointSkillPre(m_ownerSP.Position + m_ownerSP.GetTopPos());
        m_lifeComp.UpdateImgLifeFillAmount();
        m_spShieldHpComp.UpdateImgLifeFillAmount();
    }

    public void Reset()
    {
        m_lifeComp.Reset();
        // The icons return with the next BuffsChanged event for this ship, as Refresh then builds
        // them anew.
        m_buffInfoComp.Clear();
    }

    public void Destroy()
    {
        // Has to precede Clear, since a later buff event would create icons again under a
        // destroyed object.
        AddOrRemoveListeners(isAdd: false);
        m_spShieldHpComp.Destroy();
        m_buffInfoComp.Clear();
        EngineObject.Destroy(m_rootGO);
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.BuffsChanged.Listen(OnRefreshBuffInfo, isAdd);
        BattleEvents.ShipRetreatStarted.Listen(OnRetreating, isAdd);
    }

    private void OnRefreshBuffInfo(int entityId)
    {
        if (entityId == ownerId)
        {
            m_buffInfoComp.Refresh();
        }
    }

    private void OnRetreating(int entityId)
    {
        if (entityId == ownerId)
        {
            // Only hides the item; its listeners and icons stay until Destroy.
            m_rootGO.Active = false;
        }
    }
}

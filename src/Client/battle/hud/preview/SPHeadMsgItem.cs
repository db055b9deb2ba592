using FleetEngine;

namespace FleetClient;

/// <summary>Health bar, shield bar and buffs of a ship in a device preview.</summary>
public sealed class SPHeadMsgItem : IShipView
{
    private readonly Spaceship m_ownerSP;
    private readonly int ownerEI;
    private readonly SceneObject m_rootGO;
    private readonly UiRect m_rootRT;
    private readonly LifeComp m_lifeComp;
    private readonly ShieldHpComp m_spShieldHpComp;
    private readonly SPBuffInfoComp m_buffInfoComp;

    public SPHeadMsgItem(Spaceship ownerSP, SceneObject rootGO)
    {
        (m_ownerSP, ownerEI) = (ownerSP, ownerSP.EntityId);
        (m_rootGO, m_rootRT) = (rootGO, UiRect.Of(rootGO));
        rootGO.Name = $"HMI_OEI({ownerEI})";
        var m_uiRef = rootGO.GetComponent<UIReference>();
        m_lifeComp = new LifeComp(ownerSP, rootGO.Transform.Find("LifeComp"));
        m_spShieldHpComp = new ShieldHpComp(ownerSP, m_uiRef.Need<UiRect>("ShiledHpComp"));
        m_buffInfoComp = new SPBuffInfoComp(
            ownerSP, m_uiRef.Need<UiRect>("BuffInfoComp"), m_uiRef?.GetSceneObject("BuffIconItem"));
        Listen(isAdd: true);
    }

    public int GetOwnerSPEI() => ownerEI;

    public bool IsNeedDestroy() => !m_ownerSP.IsExist();

    public void Update()
    {
        m_rootRT.AnchoredPosition = BattleMathf.WorldToScreenPointSkillPre(m_ownerSP.Position + m_ownerSP.GetTopPos());
        m_lifeComp.UpdateImgLifeFillAmount();
        m_spShieldHpComp.UpdateImgLifeFillAmount();
    }

    public void Reset()
    {
        m_lifeComp.Reset();
        m_buffInfoComp.Clear();
    }

    public void Destroy()
    {
        Listen(isAdd: false);
        m_spShieldHpComp.Destroy();
        m_buffInfoComp.Clear();
        EngineObject.Destroy(m_rootGO);
    }

    private void Listen(bool isAdd)
    {
        BattleEvents.BuffsChanged.Listen(OnRefreshBuffInfo, isAdd);
        BattleEvents.ShipRetreats.Listen(OnRetreating, isAdd);
    }

    private void OnRefreshBuffInfo(int entityId)
    {
        if (entityId == ownerEI)
        {
            m_buffInfoComp.Refresh();
        }
    }

    private void OnRetreating(int entityId)
    {
        if (entityId == ownerEI)
        {
            m_rootGO.Active = false;
        }
    }
}

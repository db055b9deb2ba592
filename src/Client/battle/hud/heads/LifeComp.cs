using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Health bar of a ship's structure. Its colour shows who owns the ship.</summary>
public sealed class LifeComp
{
    private readonly Spaceship ownerSP;
    private readonly SceneObject? root;
    private readonly ImageCus? imgLife;

    public LifeComp(Spaceship ownerSP, Transform? rootTran)
    {
        (this.ownerSP, root) = (ownerSP, rootTran?.Owner);
        imgLife = rootTran?.Find("ImgLife")?.GetComponent<ImageCus>();
        SetLifeColor();
        UpdateImgLifeFillAmount();
        Show(!HasBossBar(ownerSP));
    }

    /// <summary>
    /// True if the ship is a boss with a large health bar at the edge of the screen instead of one above the ship.
    /// </summary>
    public static bool HasBossBar(Spaceship ship) =>
        ship.SpaceshipRData.m_isBoos && BattleRDataManager.Instance.IsInBattleType(FightType.Multiverse);

    public void UpdateImgLifeFillAmount() => imgLife?.FillAmount = ownerSP.GetHpPercent(SPHpTypeEnum.StructureHp);

    /// <summary>Fills the bar for a restarted battle.</summary>
    public void Reset() => imgLife?.FillAmount = 1f;

    public void SetLifeColor()
    {
        var battleData = BattleRDataManager.Instance;
        var isAlly = ownerSP.m_campId == battleData.m_ownSideCampId && ownerSP.m_roleType != RoleTypeEnum.MainViewRole;
        imgLife?.SwapSpriteByIndex(isAlly ? 2 : ownerSP.m_campId == battleData.m_enemyCampId ? 1 : 0);
    }

    public void Show(bool isShow) => root?.Active = isShow;
}

using static FleetClient.SPHpTypeEnum;

namespace FleetClient;

/// <summary>
/// Hit points of a ship. The judge calculates them. This class applies the consequences: destroyed parts, shield or ship.
/// </summary>
public sealed class SPHpComp
{
    private readonly Spaceship ownerSP;

    /// <summary>Hit points by type, starting at StructureHp. An array for speed, as each hit reads several.</summary>
    private readonly SPHpCompItem?[] hitPointItems = new SPHpCompItem?[Shield - StructureHp + 1];

    public SPHpComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        var shipData = ownerSP.SpaceshipRData;
        Add(StructureHp, shipData.m_structureMaxHp, shipData.m_structureCurHp);
        Add(StructureHpHead, shipData.m_structureMaxHpHead, shipData.m_structureCurHpHead);
        Add(StructureHpTail, shipData.m_structureMaxHpTail, shipData.m_structureCurHpTail);
        Add(StructureHpLeft, shipData.m_structureMaxHpLeft, shipData.m_structureCurHpLeft);
        Add(StructureHpRight, shipData.m_structureMaxHpRight, shipData.m_structureCurHpRight);
        Add(ArmorHpHead, shipData.m_armorMaxHpHead, shipData.m_armorCurHpHead);
        Add(ArmorHpTail, shipData.m_armorMaxHpTail, shipData.m_armorCurHpTail);
        Add(ArmorHpLeft, shipData.m_armorMaxHpLeft, shipData.m_armorCurHpLeft);
        Add(ArmorHpRight, shipData.m_armorMaxHpRight, shipData.m_armorCurHpRight);
        Add(Shield, shipData.m_shieldMaxHp, shipData.m_shieldCurHp);

        // A stern that is destroyed from the start must show its effects too.
        if (GetCurHp(StructureHpTail) <= 0)
        {
            BattleEvents.PartBroken.Raise(ownerSP.EntityId, StructureHpTail);
        }
    }

    public int GetCurHp(SPHpTypeEnum type) => Find(type)?.m_curHp ?? 0;

    public int GetMaxHp(SPHpTypeEnum type) => Find(type)?.m_maxHp ?? 0;

    /// <summary>Sets the maximum. The current hit points aren't reduced to it.</summary>
    public void SetMaxHp(SPHpTypeEnum type, int value) => Find(type)?.m_maxHp = value;

    /// <summary>
    /// Sets the current hit points. Unless forced, they can only decrease, and a destroyed part stays destroyed. The total
    /// structure never increases, even if forced.
    /// </summary>
    public void SetCurHp(SPHpTypeEnum type, int curHp, bool isForce)
    {
        if (Find(type) is not { } item || (type == StructureHp && curHp > item.m_curHp)
            || (!isForce && (item.m_curHp <= 0 || curHp > item.m_curHp)))
        {
            return;
        }

        item.m_curHp = Math.Max(curHp, 0);
        if (type is StructureHp or Shield)
        {
            BattleEvents.HeadDamageChanged.Raise(ownerSP.EntityId);
        }

        if (curHp < 1)
        {
            HandleDepleted(type);
        }
    }

    /// <summary>Remaining hit points as a fraction of the maximum, from 0 to 1.</summary>
    public float GetHpPercent(SPHpTypeEnum type) => Find(type)?.GetHpPercent() ?? 0;

    public void Reset()
    {
        foreach (var item in hitPointItems)
        {
            item?.Reset();
        }
    }

    private void Add(SPHpTypeEnum type, int maxHp, int curHp) => hitPointItems[type - StructureHp] = new(maxHp, curHp);

    private SPHpCompItem? Find(SPHpTypeEnum type) =>
        type is >= StructureHp and <= Shield ? hitPointItems[type - StructureHp] : null;

    private void HandleDepleted(SPHpTypeEnum type)
    {
        if (type == StructureHp)
        {
            ownerSP.BeDestroyed();
        }
        else if (type == Shield)
        {
            ownerSP.BreakShield();
        }
        else if (BattleDefine.SPHpNameDic.TryGetValue((int)type, out var partName))
        {
            BattleEvents.PartBroken.Raise(ownerSP.EntityId, type);
            BattleEvents.HeadMessageAdded.Raise(
                ownerSP.EntityId, LanguageManager.Instance.GetText(
                    TextIdDefine.Id_SPHpComp_Text_0, Sentences.Translate(partName)));
        }
    }
}

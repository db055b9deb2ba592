using static FleetClient.SPHpTypeEnum;

namespace FleetClient;

/// <summary>
/// Hit points of a ship. The judge calculates them. This class applies the consequences: destroyed parts, shield or ship.
/// </summary>
public sealed class SPHpComp
{
    private readonly Spaceship ownerSP;

    /// <summary>Hit points by type, starting at StructureHp. An array for speed, as each hit reads several.</summary>
    private readonly SPHpCompItem?[] items = new SPHpCompItem?[Shield - StructureHp + 1];

    public SPHpComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        var record = ownerSP.SpaceshipRData;
        Add(StructureHp, record.m_structureMaxHp, record.m_structureCurHp);
        Add(StructureHpHead, record.m_structureMaxHpHead, record.m_structureCurHpHead);
        Add(StructureHpTail, record.m_structureMaxHpTail, record.m_structureCurHpTail);
        Add(StructureHpLeft, record.m_structureMaxHpLeft, record.m_structureCurHpLeft);
        Add(StructureHpRight, record.m_structureMaxHpRight, record.m_structureCurHpRight);
        Add(ArmorHpHead, record.m_armorMaxHpHead, record.m_armorCurHpHead);
        Add(ArmorHpTail, record.m_armorMaxHpTail, record.m_armorCurHpTail);
        Add(ArmorHpLeft, record.m_armorMaxHpLeft, record.m_armorCurHpLeft);
        Add(ArmorHpRight, record.m_armorMaxHpRight, record.m_armorCurHpRight);
        Add(Shield, record.m_shieldMaxHp, record.m_shieldCurHp);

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
            Lose(type);
        }
    }

    /// <summary>Remaining hit points as a fraction of the maximum, from 0 to 1.</summary>
    public float GetHpPercent(SPHpTypeEnum type) => Find(type)?.GetHpPercent() ?? 0;

    public void Reset()
    {
        foreach (var item in items)
        {
            item?.Reset();
        }
    }

    private void Add(SPHpTypeEnum type, int maxHp, int curHp) => items[type - StructureHp] = new(maxHp, curHp);

    private SPHpCompItem? Find(SPHpTypeEnum type) =>
        type is >= StructureHp and <= Shield ? items[type - StructureHp] : null;

    private void Lose(SPHpTypeEnum type)
    {
        if (type == StructureHp)
        {
            ownerSP.BeDestroyed();
        }
        else if (type == Shield)
        {
            ownerSP.BreakShield();
        }
        else if (BattleDefine.SPHpNameDic.TryGetValue((int)type, out var name))
        {
            BattleEvents.PartBroken.Raise(ownerSP.EntityId, type);
            BattleEvents.HeadMessage.Raise(
                ownerSP.EntityId, LanguageManager.Instance.GetText(TextIdDefine.Id_SPHpComp_Text_0, Sentences.Translate(name)));
        }
    }
}

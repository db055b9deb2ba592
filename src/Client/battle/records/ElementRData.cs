using System.Numerics;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>Data of a moving battlefield object, such as an asteroid.</summary>
public sealed class ElementRData(FightElement message)
{
    private readonly BattleElement? elementRow = BattleElementCategory.Instance?.Get(message.@base!.defineId);

    public int m_entityId => message.@base!.entityId;

    public int m_defineId => message.@base!.defineId;

    public bool m_isVisible => message.@base!.visible;

    public List<PB.Attribute> m_attributes => message.@base!.attrs;

    public Vector3 m_startPos { get; } = PositionHelper.ToVector3(message.@base!.pos);

    public Vector3 m_moveDir { get; } = PositionHelper.ToVector3(message.@base!.direction);

    /// <summary>Battle time at which the object appears, in seconds.</summary>
    public float m_generateTime { get; } = BattleMathf.MillisecondToSecond(message.generateTime);

    public int m_damagePercent => elementRow?.damagePercent ?? 0;

    /// <summary>Resource name of the model.</summary>
    public string m_skillRN => elementRow?.skillRN ?? "";

    public bool m_canAimed => elementRow?.canAimed == 1;
}

using PB;

namespace FleetClient;

/// <summary>
/// A ship as the judge has it: what it could do at the beginning, what it can do now, and what works on it. What is left
/// of the ship is read from the scene and written to both.
/// </summary>
public sealed class LSMSpaceship : LSMCombatUnit
{
    private readonly BaseAttributeComp initAttributeComp = new();
    private readonly LSMBaseAttributeComp curAttributeComp = new();
    private readonly LSMBuffComp buffComp;
    private readonly LSMShieldComp shieldComp;
    private readonly FightShip fightShip;
    private SpaceshipStateIdEnum stateId = SpaceshipStateIdEnum.FightNormal;

    public LSMSpaceship(long roleId, int campId, RoleTypeEnum roleType, FightShip fightShip, int entityId)
        : base(roleId, campId, roleType, entityId, EntityType.Orv_Spaceship)
    {
        this.fightShip = fightShip;
        initAttributeComp.Init(InitAttributes);
        curAttributeComp.Init(InitAttributes);
        buffComp = new LSMBuffComp(this);
        shieldComp = new LSMShieldComp(this, fightShip.shield);
    }

    /// <summary>A lost ship has no buffs any more.</summary>
    public SpaceshipStateIdEnum SpaceshipStateId
    {
        get => stateId;
        set
        {
            stateId = value;
            if (value == SpaceshipStateIdEnum.Dead)
            {
                buffComp.Reset();
            }
        }
    }

    private List<PB.Attribute> InitAttributes => fightShip.@base?.attrs ?? [];

    public int GetInitAttribute(AttributeTypeEnum type) => initAttributeComp.Get(type);

    public int GetCurAttribute(AttributeTypeEnum type) => curAttributeComp.Get(type);

    public void SetCurAttribute(AttributeTypeEnum type, int value) => curAttributeComp.Set(type, value);

    public List<PB.Attribute> GetCurAttributes() => curAttributeComp.GetAttributes();

    public IEnumerable<BuffData> GetBuffs() => buffComp.GetBuffs();

    public FightShip GetFightShip() => fightShip;

    public LSMShieldComp GetShieldComp() => shieldComp;

    /// <param name="releaseEI">The ship that the buff comes from, or -1.</param>
    public void TriggerBuff(BuffTData buffTData, int releaseEI) => buffComp.Trigger(buffTData, releaseEI);

    /// <summary>One has done its work, and goes with the next update.</summary>
    internal void OnBuffEnd() => buffComp.OnEnd();

    public override void Update() => buffComp.Update();

    public override void Reset()
    {
        buffComp.Reset();
        curAttributeComp.Init(InitAttributes);
        stateId = SpaceshipStateIdEnum.FightNormal;
    }

    public override void Destroy()
    {
        buffComp.Destroy();
        base.Destroy();
        initAttributeComp.Destroy();
        curAttributeComp.Destroy();
        stateId = SpaceshipStateIdEnum.None;
    }
}

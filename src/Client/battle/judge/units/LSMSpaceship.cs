using PB;

namespace FleetClient;

/// <summary>
/// A ship in the judge: initial attributes, current attributes and buffs. Hit points are read from the ship in the scene,
/// and changes are stored in both.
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

    /// <summary>State of the ship. A destroyed ship loses all buffs.</summary>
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

    /// <param name="sourceShipId">Entity id of the ship that caused the buff, or -1.</param>
    public void TriggerBuff(BuffTData buffTData, int sourceShipId) => buffComp.Trigger(buffTData, sourceShipId);

    /// <summary>Makes the next update remove ended buffs. Called when a buff has ended.</summary>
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

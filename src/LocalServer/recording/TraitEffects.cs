using Orv;
using Orv.EventType;
using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>
/// Raises an event when a captain's skill or a ship's trait takes effect, and adds the buffs of the skill: offensive ones when
/// the ship hits, others when it is hit. Repeated after a pause. Only for battles judged in this process.
/// </summary>
internal sealed class TraitEffects : Entity, IAwake, IDestroy
{
    /// <summary>Seconds between two events of the same captain or trait.</summary>
    private const float Pause = 30f;

    private const int TenThousand = 10_000;

    private static readonly HashSet<AttributeTypeEnum> attackAttributes =
    [
        AttributeTypeEnum.SP_HitRate, AttributeTypeEnum.SP_Crit, AttributeTypeEnum.SP_CritDamage,
        AttributeTypeEnum.SP_DamagePromoteRate, AttributeTypeEnum.SP_TacticsDamageRate,
        AttributeTypeEnum.SP_TacticalDeviceCoolDownRatio,
    ];

    private readonly Dictionary<int, List<TraitEffect>> effectsByShip = [];

    /// <summary>Raised when a skill or trait takes effect. The referee forwards it to the players.</summary>
    public static event Action<S2CTriggerCharacter>? Triggered;

    public void Listen(bool isAdd) => JudgeEvents.TargetHit.Listen(OnHit, isAdd);

    private static List<TraitEffect> Find(Spaceship ship)
    {
        var traitEffects = new List<TraitEffect>();
        if (ship.GetMainCaptainRdata() is { m_fightCaptain.@base: { } captain } captainData)
        {
            var skill = captainData.m_captainSkillTData;
            var buffs = ReadPairs(skill?.combatEffect);
            var buffAttributes = buffs.Select(static buff =>
                (int[])[BattleRDataManager.Instance.GetBuff(buff[0])?.m_buffEffectAttribute ?? 0]);
            var isAttack = IsAttack([.. ReadPairs(skill?.attributeEffect), .. buffAttributes]);
            var maxHull = ReadPairs(skill?.conditionSetting).FirstOrDefault()?[1] ?? TenThousand;
            traitEffects.Add(new TraitEffect(CharacterType.CAPTAIN_CHARACTER, captain.entityId, isAttack)
            {
                Buffs = buffs, MaxHullFraction = maxHull / (float)TenThousand,
            });
        }

        foreach (var trait in ship.SpaceshipRData.m_spaceshipCharacterPlanRDatas)
        {
            var effects = trait.m_spaceshipCharacterPlanTData.m_attributeEffect;
            traitEffects.Add(new TraitEffect(CharacterType.SPACESHIP_CHARACTER, trait.m_characterId, IsAttack(effects)));
        }

        return traitEffects;
    }

    private static int[][] ReadPairs(string? json) =>
        json is { Length: > 0 } ? Orv.JsonHelper.FromJson<int[][]>(json) ?? [] : [];

    private static bool IsAttack(int[][]? effects) =>
        Array.Exists(effects ?? [], static effect => attackAttributes.Contains((AttributeTypeEnum)effect[0]));

    private void OnHit(S2CFightHitTarget reply)
    {
        foreach (var hit in reply.result)
        {
            if (EntityManager.Instance.Get(hit.targetId) is Spaceship) // not an asteroid
            {
                Notice(hit.atkShipId, isAttacking: true);
                Notice(hit.targetId, isAttacking: false);
            }
        }
    }

    private void Notice(int shipId, bool isAttacking)
    {
        if (EntityManager.Instance.Get(shipId) is not Spaceship ship)
        {
            return;
        }

        if (!effectsByShip.TryGetValue(shipId, out var effects))
        {
            effectsByShip[shipId] = effects = Find(ship);
        }

        var now = BattleTimeManager.Instance.CurrentTimeF;
        foreach (var effect in effects)
        {
            if (effect.IsAttack == isAttacking && effect.Next <= now && HasAtMost(ship, effect.MaxHullFraction))
            {
                effect.Next = now + Pause;
                RaiseTriggered(shipId, effect);
                AddBuffs(ship, effect.Buffs);
            }
        }
    }

    private static bool HasAtMost(Spaceship ship, float hullFraction) =>
        ship.GetCurHp(SPHpTypeEnum.StructureHp) <= ship.GetMaxHp(SPHpTypeEnum.StructureHp) * hullFraction;

    private static void AddBuffs(Spaceship ship, int[][] buffs)
    {
        foreach (var buff in buffs)
        {
            var isForFleet = buff.Length > 1 && buff[1] == 1;
            foreach (var target in isForFleet ? [.. SPManager.Instance.GetSPs(ship.m_campId) ?? []] : (Spaceship[])[ship])
            {
                LocalServerManager.Instance.AddBuff(target.EntityId, buff[0], ship.EntityId);
            }
        }
    }

    private static void RaiseTriggered(int shipId, TraitEffect effect)
    {
        var message = new S2CTriggerCharacter
        {
            data =
            {
                new CharacterTriggerData
                {
                    type = effect.Type, spaceshipId = shipId, targetIds = { shipId },
                    captainId = effect.Type == CharacterType.CAPTAIN_CHARACTER ? effect.Id : 0,
                    characterId = effect.Type == CharacterType.SPACESHIP_CHARACTER ? effect.Id : 0,
                },
            },
        };
        ProcessorManager.Instance.S2CTriggerCharacter(message);
        Triggered?.Invoke(message);
    }

    /// <param name="Id">Entity id of the captain, or id of the trait.</param>
    private sealed record TraitEffect(CharacterType Type, int Id, bool IsAttack)
    {
        /// <summary>Battle time from which the event can be raised again.</summary>
        public float Next { get; set; }

        /// <summary>Buffs to add: the id, and 1 for the whole fleet.</summary>
        public int[][] Buffs { get; init; } = [];

        /// <summary>The effect only occurs while the ship has at most this fraction of its hull left.</summary>
        public float MaxHullFraction { get; init; } = 1;
    }
}

internal sealed class TraitEffectsAwakeSystem : AwakeSystem<TraitEffects>
{
    protected override void Awake(TraitEffects self) => self.Listen(isAdd: true);
}

internal sealed class TraitEffectsDestroySystem : DestroySystem<TraitEffects>
{
    protected override void Destroy(TraitEffects self) => self.Listen(isAdd: false);
}

/// <summary>Adds the component when the battle world was created.</summary>
[Event(Order = 1)]
internal sealed class CreateZoneScene_TraitEffects : AEvent<CreateZoneScene>
{
    protected override void Run(CreateZoneScene a)
    {
        if (!a.isSkillTest && !Orv.Game.IsReplayMode
            && BattleRDataManager.Instance.m_battleRData?.m_battleNetType != BattleNetTypeEnum.OnLine)
        {
            Orv.Game.BattleScene?.AddComponent<TraitEffects>();
        }
    }
}

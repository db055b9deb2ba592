using Orv;
using Orv.EventType;
using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>
/// Raises an event when a captain's skill or a ship's trait takes effect: offensive ones when the ship hits, others when it
/// is hit. Repeated after a pause. Only for battles judged in this process.
/// </summary>
internal sealed class TraitEffects : Entity, IAwake, IDestroy
{
    /// <summary>Seconds between two events of the same captain or trait.</summary>
    private const float Pause = 30f;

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
            var effects = Orv.JsonHelper.FromJson<int[][]>(captainData.m_captainSkillTData?.attributeEffect ?? "[]");
            traitEffects.Add(new TraitEffect(CharacterType.CAPTAIN_CHARACTER, captain.entityId, IsAttack(effects)));
        }

        foreach (var trait in ship.SpaceshipRData.m_spaceshipCharacterPlanRDatas)
        {
            var effects = trait.m_spaceshipCharacterPlanTData.m_attributeEffect;
            traitEffects.Add(new TraitEffect(CharacterType.SPACESHIP_CHARACTER, trait.m_characterId, IsAttack(effects)));
        }

        return traitEffects;
    }

    private static bool IsAttack(int[][]? effects) =>
        Array.Exists(effects ?? [], static effect => attackAttributes.Contains((AttributeTypeEnum)effect[0]));

    private void OnHit(S2CFightHitTarget reply)
    {
        foreach (var hit in reply.result)
        {
            Notice(hit.atkShipId, isAttacking: true);
            Notice(hit.targetId, isAttacking: false);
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
            if (effect.IsAttack == isAttacking && effect.Next <= now)
            {
                effect.Next = now + Pause;
                RaiseTriggered(shipId, effect);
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

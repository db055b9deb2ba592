using Orv;
using Orv.EventType;
using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>
/// Raises an event when a captain's skill or a ship's trait takes effect: offensive ones when the ship hits, others when it
/// is hit. Repeated after a pause. Only for battles judged in this process.
/// </summary>
internal sealed class FightMoments : Entity, IAwake, IDestroy
{
    /// <summary>Seconds between two events of the same captain or trait.</summary>
    private const float Pause = 30f;

    private static readonly HashSet<AttributeTypeEnum> attacks =
    [
        AttributeTypeEnum.SP_HitRate, AttributeTypeEnum.SP_Crit, AttributeTypeEnum.SP_CritDamage,
        AttributeTypeEnum.SP_DamagePromoteRate, AttributeTypeEnum.SP_TacticsDamageRate,
        AttributeTypeEnum.SP_TacticalDeviceCoolDownRatio,
    ];

    private readonly Dictionary<int, List<Moment>> byShip = [];

    /// <summary>Raised when a skill or trait takes effect. The referee forwards it to the players.</summary>
    public static event Action<S2CTriggerCharacter>? Told;

    public void Listen(bool isAdd) => JudgeEvents.TargetHit.Listen(OnHit, isAdd);

    private static List<Moment> Find(Spaceship ship)
    {
        var moments = new List<Moment>();
        if (ship.GetMainCaptainRdata() is { m_fightCaptain.@base: { } captain } record)
        {
            var effects = Orv.JsonHelper.FromJson<int[][]>(record.m_captainSkillTData?.attributeEffect ?? "[]");
            moments.Add(new Moment(CharacterType.CAPTAIN_CHARACTER, captain.entityId, IsAttack(effects)));
        }

        foreach (var trait in ship.SpaceshipRData.m_spaceshipCharacterPlanRDatas)
        {
            var effects = trait.m_spaceshipCharacterPlanTData.m_attributeEffect;
            moments.Add(new Moment(CharacterType.SPACESHIP_CHARACTER, trait.m_characterId, IsAttack(effects)));
        }

        return moments;
    }

    private static bool IsAttack(int[][]? effects) =>
        Array.Exists(effects ?? [], static effect => attacks.Contains((AttributeTypeEnum)effect[0]));

    private void OnHit(S2CFightHitTarget answer)
    {
        foreach (var hit in answer.result)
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

        if (!byShip.TryGetValue(shipId, out var moments))
        {
            byShip[shipId] = moments = Find(ship);
        }

        var now = BattleTimeManager.Instance.CurrentTimeF;
        foreach (var moment in moments)
        {
            if (moment.IsAttack == isAttacking && moment.Next <= now)
            {
                moment.Next = now + Pause;
                Tell(shipId, moment);
            }
        }
    }

    private static void Tell(int shipId, Moment moment)
    {
        var message = new S2CTriggerCharacter
        {
            data =
            {
                new CharacterTriggerData
                {
                    type = moment.Type, spaceshipId = shipId, targetIds = { shipId },
                    captainId = moment.Type == CharacterType.CAPTAIN_CHARACTER ? moment.Id : 0,
                    characterId = moment.Type == CharacterType.SPACESHIP_CHARACTER ? moment.Id : 0,
                },
            },
        };
        ProcessorManager.Instance.S2CTriggerCharacter(message);
        Told?.Invoke(message);
    }

    /// <param name="Id">Entity id of the captain, or id of the trait.</param>
    private sealed record Moment(CharacterType Type, int Id, bool IsAttack)
    {
        /// <summary>Battle time from which the event can be raised again.</summary>
        public float Next { get; set; }
    }
}

internal sealed class FightMomentsAwakeSystem : AwakeSystem<FightMoments>
{
    protected override void Awake(FightMoments self) => self.Listen(isAdd: true);
}

internal sealed class FightMomentsDestroySystem : DestroySystem<FightMoments>
{
    protected override void Destroy(FightMoments self) => self.Listen(isAdd: false);
}

/// <summary>Adds the component when the battle world was created.</summary>
[Event(Order = 1)]
internal sealed class CreateZoneScene_FightMoments : AEvent<CreateZoneScene>
{
    protected override void Run(CreateZoneScene a)
    {
        if (!a.isSkillTest && !Orv.Game.IsReplayMode
            && BattleRDataManager.Instance.m_battleRData?.m_battleNetType != BattleNetTypeEnum.OnLine)
        {
            Orv.Game.BattleScene?.AddComponent<FightMoments>();
        }
    }
}

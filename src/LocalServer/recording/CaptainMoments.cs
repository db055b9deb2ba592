using Orv;
using Orv.EventType;
using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>
/// Tells a battle that is judged here when a captain's skill counts: one that attacks with the ship's first hits, any other
/// when the ship is hit. It tells again after a while.
/// </summary>
internal sealed class CaptainMoments : Entity, IAwake, IDestroy
{
    /// <summary>Seconds of the battle between two moments of one captain.</summary>
    private const float Pause = 30f;

    private static readonly HashSet<AttributeTypeEnum> attacks =
    [
        AttributeTypeEnum.SP_HitRate, AttributeTypeEnum.SP_Crit, AttributeTypeEnum.SP_CritDamage,
        AttributeTypeEnum.SP_DamagePromoteRate, AttributeTypeEnum.SP_TacticsDamageRate,
        AttributeTypeEnum.SP_TacticalDeviceCoolDownRatio,
    ];

    /// <summary>By ship, the time from which on it can be told again.</summary>
    private readonly Dictionary<int, float> next = [];

    public void Listen(bool isAdd) => JudgeEvents.TargetHit.Listen(OnHit, isAdd);

    private static bool IsAttack(CaptainRData captain) =>
        Orv.JsonHelper.FromJson<int[][]>(captain.m_captainSkillTData?.attributeEffect ?? "[]")!
            .Any(static effect => attacks.Contains((AttributeTypeEnum)effect[0]));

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
        var now = BattleTimeManager.Instance.CurrentTimeF;
        if (next.GetValueOrDefault(shipId) > now || EntityManager.Instance.Get(shipId) is not Spaceship ship
            || ship.GetMainCaptainRdata() is not { m_fightCaptain.@base: { } captain } record
            || IsAttack(record) != isAttacking)
        {
            return;
        }

        next[shipId] = now + Pause;
        ProcessorManager.Instance.S2CTriggerCharacter(new S2CTriggerCharacter
        {
            data =
            {
                new CharacterTriggerData
                {
                    type = CharacterType.CAPTAIN_CHARACTER, spaceshipId = shipId, captainId = captain.entityId,
                    targetIds = { shipId },
                },
            },
        });
    }
}

internal sealed class CaptainMomentsAwakeSystem : AwakeSystem<CaptainMoments>
{
    protected override void Awake(CaptainMoments self) => self.Listen(isAdd: true);
}

internal sealed class CaptainMomentsDestroySystem : DestroySystem<CaptainMoments>
{
    protected override void Destroy(CaptainMoments self) => self.Listen(isAdd: false);
}

/// <summary>After the world has been built.</summary>
[Event(Order = 1)]
internal sealed class CreateZoneScene_CaptainMoments : AEvent<CreateZoneScene>
{
    protected override void Run(CreateZoneScene a)
    {
        if (!a.isSkillTest && !Orv.Game.IsReplayMode
            && BattleRDataManager.Instance.m_battleRData?.m_battleNetType != BattleNetTypeEnum.OnLine)
        {
            Orv.Game.BattleScene?.AddComponent<CaptainMoments>();
        }
    }
}

/*
 * Ties message types to event ids, so that the judge can raise a typed message and listeners
 * receive it without a cast. LocalServerManager takes a message from a reuse holder, fills it,
 * raises it here and gives it back at once, which is why its content is only reliable during the
 * event.
 */
using PB;

namespace FleetClient;

/// <summary>
/// Replies and decisions of the local judge, as game server messages. The objects are reused: copy what you need after the
/// event.
/// </summary>
public static class JudgeEvents
{
    /// <summary>
    /// S2CNpcSPEquip raises this only if at least one ship becomes visible.
    /// </summary>
    public static readonly EventId<S2CFightShowEntities> EntitiesShown = new(EventIdDefine.LS_Battle_FightShowEntities);
    /// <summary>
    /// One reply answers a whole C2SFightOperate request, even if no operation in it gave a result.
    /// </summary>
    public static readonly EventId<S2CFightOperate> OperationsHandled = new(EventIdDefine.LS_Battle_FightOperate);
    public static readonly EventId<S2CFightUpdateMissions> MissionsUpdated =
        new(EventIdDefine.LS_Battle_FightUpdateMissions);
    public static readonly EventId<S2CFightHitTarget> TargetHit = new(EventIdDefine.SimProto_FightHitTarget);
    public static readonly EventId<S2CFightTimeScale> TimeScaled = new(EventIdDefine.SimProto_FightTimeScale);
    public static readonly EventId<S2CFightShipCollide> ShipsCollided = new(EventIdDefine.SimProto_FightShipCollide);
    public static readonly EventId<S2CFightElementCollide> ElementCollided =
        new(EventIdDefine.LS_Battle_FightElementCollide);
    public static readonly EventId<S2CFightUpdateEntities> EntitiesUpdated =
        new(EventIdDefine.SimProto_FightUpdateEntities);
    /// <summary>
    /// For a cast, this arrives before OperationsHandled, which waits until the whole request is
    /// processed.
    /// </summary>
    public static readonly EventId<S2CFightUpdateDevices> DevicesUpdated =
        new(EventIdDefine.LS_Battle_FightUpdateDevices);
    public static readonly EventId<S2CTurnOnShield> ShieldOpened = new(EventIdDefine.LS_Battle_TurnOnShield);
    public static readonly EventId<S2CBuffDamage> DamagedByBuff = new(EventIdDefine.LS_Battle_FightBuffDamage);
    public static readonly EventId<S2CFightLockTarget> TargetsLocked = new(EventIdDefine.LS_Battle_FightLockTarget);
    public static readonly EventId<S2CDroneFly> DronesLaunched = new(EventIdDefine.LS_Battle_FightDroneFly);

    /// <summary>Raised when the next mission of a sequence starts. Used by scripts.</summary>
    public static readonly EventId<List<BattleMissionLS>> MissionStarted = new(EventIdDefine.BattleTask_Refresh_Info);
}

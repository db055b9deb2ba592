/*
 * Tests one condition of a battle, read from a table row, against the ships and the battle clock.
 * The constructor splits the row into type, target ids and area. BattleMissionCombineLS then calls
 * Update repeatedly; the first time IsFulfilled returns true, the mission is marked as over and
 * MissionsUpdated is raised, and later calls return at once. IsCertain makes the same test without
 * changing the state or raising the event.
 */
using PB;

namespace FleetClient;

/// <summary>Victory or failure condition of a battle. Once completed, it stays completed.</summary>
public sealed class BattleMissionLS
{
    /// <summary>Factor from the diameter of an area, which table rows contain, to its radius.</summary>
    private const float DiameterToRadius = 0.5f;

    /// <summary>
    /// Compared with m_spaceShipId of a ship's data, not with its entity id.
    /// </summary>
    private readonly List<int> targetSPIds = [];
    /// <summary>
    /// Keeps its default value for types that don't use an area.
    /// </summary>
    private readonly Area area;

    // Created once, as they are used in every frame.
    private readonly Predicate<Spaceship> isTarget;
    private readonly Predicate<Spaceship> isAliveTarget;
    /// <summary>
    /// An empty target list accepts any ship in the area, which PlayerSPArriveArea relies on.
    /// </summary>
    private readonly Predicate<Spaceship> hasArrived;

    /// <param name="index">Index in the battle's list of missions.</param>
    /// <param name="missionDescription">Text for the player.</param>
    /// <param name="missionDetail">Type of the mission, followed by its parameters.</param>
    public BattleMissionLS(int index, string missionDescription, int[] missionDetail)
    {
        (m_index, m_description) = (index, missionDescription);
        // The predicates read the target ids and the area only when called, so they can be created
        // before both are filled.
        isTarget = ship => targetSPIds.Contains(ship.SpaceshipRData.m_spaceShipId);
        isAliveTarget = ship => ship.IsExist() && isTarget(ship);
        hasArrived = ship => (targetSPIds.Count == 0 || isTarget(ship)) && area.Contains(ship);
        m_bmType = missionDetail is [var type, ..] ? (BMTypeEnum)type : BMTypeEnum.None;
        // Skips the type. A row of three numbers leaves two, and an empty row gives an empty span
        // instead of throwing.
        var details = missionDetail.AsSpan(Math.Min(1, missionDetail.Length));
        switch (m_bmType)
        {
            case BMTypeEnum.TimeEnd or BMTypeEnum.KillAll or BMTypeEnum.PlayerAllDead:
                break;
            case BMTypeEnum.KillSpecificSP or BMTypeEnum.SaveSpecificSP:
                targetSPIds.AddRange(details);
                break;
            // The guard applies to both types. Without parameters they fall through to the default
            // case.
            case BMTypeEnum.SPArriveArea or BMTypeEnum.KillSpecificSPBeforeArriveArea when details.Length > 0:
                targetSPIds.Add(details[0]);
                area = Area.Read(details[1..], DiameterToRadius);
                break;
            case BMTypeEnum.PlayerSPArriveArea:
                area = Area.Read(details, DiameterToRadius);
                break;
            case BMTypeEnum.KillSpecificSPFriend when details.Length > 0:
                targetSPIds.Add(details[0]);
                break;
            default:
                JudgeLog.LogErrorOnce($"Battle Task can not find data : m_battleTaskType({m_bmType})");
                // Reset only after logging, so that the message shows the rejected type. A mission
                // of type None is never fulfilled.
                m_bmType = BMTypeEnum.None;
                break;
        }
    }

    public int m_index { get; private set; }

    public BMTypeEnum m_bmType { get; }

    public string m_description { get; private set; }

    public BMResultTypeEnum m_bmResultType { get; private set; }

    public bool IsOver => m_bmResultType == BMResultTypeEnum.Over;

    /// <summary>True if the condition is met and arriving enemies can't change that.</summary>
    public bool IsCertain => IsOver || (m_bmType != BMTypeEnum.KillAll && IsFulfilled());

    private static SPManager Ships => SPManager.Instance;

    private static int OwnCamp => BattleRDataManager.Instance.m_ownSideCampId;

    private static int EnemyCamp => BattleRDataManager.Instance.m_enemyCampId;

    /// <summary>
    /// False in battles without a time limit, so TimeEnd and SaveSpecificSP can't be fulfilled
    /// there.
    /// </summary>
    private static bool IsTimeOver =>
        BattleTimeManager.Instance.IsHasLimitTime() && BattleTimeManager.Instance.IsOverFightingTime();

    public void Update()
    {
        if (IsOver || !IsFulfilled())
        {
            return;
        }

        // Set before the event is raised, so handlers already see the mission as over.
        m_bmResultType = BMResultTypeEnum.Over;
        JudgeEvents.MissionsUpdated.Raise(new S2CFightUpdateMissions
        {
            battleId = BattleRDataManager.Instance.m_battleRData?.m_battleId ?? 0,
            mission =
            {
                new Mission { index = m_index, type = (MissionType)m_bmType, state = MissionState.MS_Doned },
            },
        });
    }

    public void Destroy()
    {
        targetSPIds.Clear();
        (m_index, m_description, m_bmResultType) = (0, "", BMResultTypeEnum.Running);
    }

    /// <summary>
    /// KillAll also needs a ship count above 0, as otherwise it would be met before any enemy is
    /// present.
    /// </summary>
    private bool IsFulfilled() => m_bmType switch
    {
        BMTypeEnum.TimeEnd => IsTimeOver,
        BMTypeEnum.KillAll => Ships.GetSPCount(EnemyCamp) > 0 && Ships.GetAliveCount(EnemyCamp) == 0,
        BMTypeEnum.PlayerAllDead => Ships.GetAliveCount(OwnCamp) == 0,
        BMTypeEnum.KillSpecificSP or BMTypeEnum.KillSpecificSPBeforeArriveArea => !HasTarget(EnemyCamp),
        BMTypeEnum.SaveSpecificSP => IsTimeOver && HasTarget(OwnCamp),
        BMTypeEnum.KillSpecificSPFriend => HasLostTarget(Ships.GetSPs(OwnCamp, RoleTypeEnum.Cpu)),
        BMTypeEnum.SPArriveArea => HasAny(Ships.GetSPs(OwnCamp), hasArrived),
        BMTypeEnum.PlayerSPArriveArea => HasAny(Ships.GetSPs(OwnCamp, RoleTypeEnum.MainViewRole), hasArrived),
        _ => false,
    };

    /// <summary>
    /// A missing list counts as no match.
    /// </summary>
    private static bool HasAny(List<Spaceship>? ships, Predicate<Spaceship> condition) => ships?.Exists(condition) ?? false;

    /// <summary>
    /// One living target is enough. With ids 12 and 15, SaveSpecificSP needs just one survivor when
    /// time is up, while KillSpecificSP waits until neither is left.
    /// </summary>
    private bool HasTarget(int campId) => HasAny(Ships.GetSPs(campId), isAliveTarget);

    /// <summary>True if all target ships are destroyed. False if there never were any.</summary>
    private bool HasLostTarget(List<Spaceship>? ships) =>
        HasAny(ships, isTarget) && !HasAny(ships, isAliveTarget);
}

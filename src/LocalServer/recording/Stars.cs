using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>
/// Reports stars in event battles: one at the start, and another one for each fifth of the flagship's hull that is lost, up
/// to five.
/// </summary>
internal sealed class Stars
{
    private const int MaxStars = 5;

    private int recordedStars = 1;

    /// <param name="hullFraction">Remaining fraction of the hull.</param>
    public static int GetStarCount(float hullFraction) => Math.Min(1 + (int)((1f - hullFraction) * MaxStars), MaxStars);

    public void Update()
    {
        var battleData = BattleRDataManager.Instance;
        if (battleData.m_battleRData is not { m_enterEventID: > 0 and var eventId }
            || SPManager.Instance.GetRivalrySPs(battleData.m_ownSideCampId)
                ?.Find(static ship => ship.SpaceshipRData.m_isBoos) is not { } boss
            || GetStarCount(boss.GetHpPercent(SPHpTypeEnum.StructureHp)) is var starCount && starCount <= recordedStars)
        {
            return;
        }

        recordedStars = starCount;
        BattleRecorder.OnScored?.Invoke(battleData.m_mainViewRoleId, new S2CEventUpdateScore
        {
            eventId = eventId,
            score = boss.GetMaxHp(SPHpTypeEnum.StructureHp) - boss.GetCurHp(SPHpTypeEnum.StructureHp),
            star = starCount,
        });
    }
}

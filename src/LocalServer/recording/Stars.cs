using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>
/// Reports stars in event battles: one at the start, and another one for each fifth of the flagship's hull that is lost, up
/// to five.
/// </summary>
internal sealed class Stars
{
    private const int Most = 5;

    private int told = 1;

    /// <param name="left">Remaining fraction of the hull.</param>
    public static int Count(float left) => Math.Min(1 + (int)((1f - left) * Most), Most);

    public void Step()
    {
        var records = BattleRDataManager.Instance;
        if (records.m_battleRData is not { m_enterEventID: > 0 and var eventId }
            || SPManager.Instance.GetRivalrySPs(records.m_ownSideCampId)
                ?.Find(static ship => ship.SpaceshipRData.m_isBoos) is not { } boss
            || Count(boss.GetHpPercent(SPHpTypeEnum.StructureHp)) is var star && star <= told)
        {
            return;
        }

        told = star;
        BattleRecorder.Scorer?.Invoke(records.m_mainViewRoleId, new S2CEventUpdateScore
        {
            eventId = eventId,
            score = boss.GetMaxHp(SPHpTypeEnum.StructureHp) - boss.GetCurHp(SPHpTypeEnum.StructureHp),
            star = star,
        });
    }
}

/*
 * Picks the first ship of the player's side and keeps one text up to date with its speed and
 * recorded statistics. Whether it does so depends on the fight type, read once at construction:
 * outside test fights the display is hidden and Update returns at once. In a test fight, Update
 * looks for a ship until one exists, then stays with it until Destroy lets go of it.
 */
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Debug display for test battles: damage and speed of the player's first ship.</summary>
public sealed class StatisticsInfoComp
{
    private const int UpdateFrameInterval = 30;

    private readonly TextCus? m_textStatisticsInfo;
    private readonly bool isTest = BattleRDataManager.Instance.GetFightType() == FightType.Test;
    private Spaceship? m_curSP;
    private int m_curSPEI;
    private float m_curSPSpeed;

    public StatisticsInfoComp(TextCus? textStatisticsInfo)
    {
        m_textStatisticsInfo = textStatisticsInfo;
        ShowOrHide(isTest);
    }

    public void Update()
    {
        if (!isTest)
        {
            return;
        }

        // The frame that finds the ship shows only zeros. Real figures follow at the next frame
        // number divisible by 30: a ship found in frame 61 gets them in frame 90.
        if (m_curSP is null)
        {
            SetShips(SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId));
        }
        else if (Clock.Frame % UpdateFrameInterval == 0)
        {
            m_curSPSpeed = m_curSP.GetCurSpeed();
            Show(Fights.StatisticsManager.Instance.GetStatisticsInfoBySPEI(m_curSPEI));
        }
    }

    public void ShowOrHide(bool isShow) => m_textStatisticsInfo?.Transform.Parent?.Owner.Active = isShow;

    /// <summary>
    /// Both speeds are rounded down from the exact value: 11.3 gives 11 and, by way of 9.04, 9.
    /// </summary>
    public void RefreshTextStatisticsInfo(
        float averageDamage, int maxDamage, int cumulativeDamage, float averageEnergyCost, int curCriticalDamage,
        float curSpeed) => m_textStatisticsInfo?.Text = LanguageManager.Instance.GetText(
            TextIdDefine.Id_StatisticsInfoComp_Text_0, averageDamage.ToString("0.0"), maxDamage, cumulativeDamage,
            curCriticalDamage, averageEnergyCost.ToString("0.0"), MathF.Floor(curSpeed), MathF.Floor(curSpeed * 0.8f));

    public void Destroy() => m_curSP = null;

    private void SetShips(List<Spaceship>? ships)
    {
        // Null or an empty list doesn't match, so m_curSP stays null and the next Update tries
        // again.
        if (ships is [var first, ..])
        {
            (m_curSP, m_curSPEI) = (first, first.EntityId);
            Show(null);
        }
    }

    private void Show(Fights.StatisticsInfo? statistics) => RefreshTextStatisticsInfo(
        statistics?.GetAverageDamage() ?? 0, statistics?.m_maxDamage ?? 0, statistics?.m_cumulativeDamage ?? 0,
        statistics?.GetAverageEnergyCost() ?? 0, statistics?.m_curCriticalDamage ?? 0, m_curSPSpeed);
}

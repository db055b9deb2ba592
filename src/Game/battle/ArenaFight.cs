using System.Globalization;
using FleetEngine;
using PB;

namespace FleetClient.Game;

/// <summary>
/// Fights the rival of the arena without a hand: all ships attack one enemy after the other. Tells how it ended, and quits.
/// Both games say the same, as each names the winner and what it has seen of all ships.
/// </summary>
internal sealed class ArenaFight
{
    private bool isReady;
    private int second;

    /// <summary>Whether the fight has had a result.</summary>
    public bool HasEnded { get; private set; }

    /// <summary>To be run in each frame.</summary>
    public void Step()
    {
        var battle = BattleManager.Instance;
        if (!isReady && battle.IsInState(BattleManagerStateIdEnum.Prepare))
        {
            isReady = true;
            ProcessorManager.Instance.PreparedEnd();
        }
        else if (Field.IsFighting && second != (second = BattleTimeManager.Instance.GetFightingCumulativeTimeInt()))
        {
            Attack();
        }
        else if (!App.IsQuitting && battle.IsInState(BattleManagerStateIdEnum.End))
        {
            var result = BattleRDataManager.Instance.m_s2cFightOver;
            HasEnded = result is not null;
            Console.WriteLine(result is null ? "The fight in the arena was broken off." : Describe(result));
            App.Quit();
        }
    }

    /// <summary>Has all ships attack the same enemy, and use what they have.</summary>
    private static void Attack()
    {
        if (Field.Enemies.FirstOrDefault() is { } enemy)
        {
            SPSelectManager.Instance.SetSelectedSPs([.. Field.Own.Select(static ship => ship.EntityId)]);
            SPSelectManager.Instance.SetSPTarget(enemy);
            foreach (var ship in Field.Own.Where(static ship => !ship.GetIsAutoTriggerTacticalDevice()))
            {
                ProcessorManager.Instance.C2SSelfDiscipline(ship.EntityId, true);
            }
        }
    }

    private static string Describe(S2CFightOver result)
    {
        var records = BattleRDataManager.Instance;
        var own = records.m_mainViewRoleId;
        var winner = (BattleResultTypeEnum)result.winner switch
        {
            BattleResultTypeEnum.Victory => own,
            BattleResultTypeEnum.Failure => result.fightPlayer.Find(player => player.@base!.roleId != own)?.@base!.roleId,
            _ => null,
        };
        var ships = new[] { records.m_ownSideCampId, records.m_enemyCampId }
            .SelectMany(static side => SPManager.Instance.GetSPs(side) ?? []).OrderBy(static ship => ship.EntityId)
            .Select(static ship => $"{ship.EntityId}: {ship.GetCurHp(SPHpTypeEnum.StructureHp)}");
        return string.Create(CultureInfo.InvariantCulture,
            $"The fight in the arena took {result.useTime} s, {(winner is null ? "nobody" : $"player {winner}")} has won, ")
            + $"and this is left of the ships: {string.Join(", ", ships)}";
    }
}

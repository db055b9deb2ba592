using System.Globalization;
using FleetEngine;
using PB;

namespace FleetClient.Game;

/// <summary>
/// Fights rivals in the arena without a hand, one after the other: all ships attack one enemy after the other. Then watches
/// the last fight from its report, and quits. Tells how each ended, and all games that saw it say the same: who has won, and
/// what was left of all ships.
/// </summary>
internal sealed class ArenaFight
{
    private const int Fights = 2;

    /// <summary>How much faster than it was fought.</summary>
    private const float WatchingSpeed = 4f;

    private int ended;
    private int second;
    private bool isReady;
    private bool isLeaving;

    /// <summary>The number of the last report; 0 before it has come.</summary>
    private long report;

    /// <summary>Whether all fights have had a result, and the last one was there to be watched.</summary>
    public bool HasEnded { get; private set; }

    /// <summary>To be run in each frame.</summary>
    public void Step()
    {
        var battle = BattleManager.Instance;
        if (App.IsQuitting)
        {
            return;
        }

        if (isLeaving)
        {
            GoOn();
        }
        else if (!isReady && battle.IsInState(BattleManagerStateIdEnum.Prepare))
        {
            (isReady, report) = (true, 0);
            NetworkManager.Instance.Listen<S2CPushMail>(ProtoIdDefine.MAIL_PUSH_MAIL, OnMail);
            ProcessorManager.Instance.PreparedEnd();
        }
        else if (BattlefieldQuery.IsFighting && second != (second = BattleTimeManager.Instance.GetFightingCumulativeTimeInt()))
        {
            if (BattleRDataManager.Instance.IsLOGMode)
            {
                BattleTimeManager.Instance.SetTimeScale(WatchingSpeed);
            }
            else
            {
                Attack();
            }
        }
        else if (battle.IsInState(BattleManagerStateIdEnum.End))
        {
            End(BattleRDataManager.Instance.m_s2cFightOver);
        }
    }

    private void End(S2CFightOver? result)
    {
        Console.WriteLine(result is null ? "The fight in the arena was broken off." : Describe(result));
        HasEnded = result is not null && BattleRDataManager.Instance.IsLOGMode;
        if (result is null || HasEnded)
        {
            App.Quit();
            return;
        }

        (ended, isReady, isLeaving) = (ended + 1, false, true);
        BattleLoadManager.Instance.EndBattle(-1);
    }

    /// <summary>Once the lobby is there again.</summary>
    private void GoOn()
    {
        if (BattleLoadManager.Instance.IsEnterBattle() || !CSharpCallLuaPort.Instance.IsCurScenePrepaired())
        {
            return;
        }

        if (ended < Fights)
        {
            isLeaving = false;
            LobbyNavigation.LookForRival();
        }
        else if (report != 0)
        {
            isLeaving = false;
            BattleLoadManager.Instance.PlayFightLog(XmlSetting.Instance.FightLogSite.Replace("{0}", $"{report}"));
        }
    }

    private void OnMail(S2CPushMail push)
    {
        if (push.mail.Find(static mail => mail.type == MailType.BATTLE_LOG_MAIL) is { } mail)
        {
            report = mail.id;
            NetworkManager.Instance.Listen<S2CPushMail>(ProtoIdDefine.MAIL_PUSH_MAIL, OnMail, isAdd: false);
        }
    }

    /// <summary>Has all ships attack the same enemy, and use what they have.</summary>
    private static void Attack()
    {
        if (BattlefieldQuery.Enemies.FirstOrDefault() is { } enemy)
        {
            SPSelectManager.Instance.SetSelectedSPs([.. BattlefieldQuery.Own.Select(static ship => ship.EntityId)]);
            SPSelectManager.Instance.SetSPTarget(enemy);
            foreach (var ship in BattlefieldQuery.Own.Where(static ship => !ship.GetIsAutoTriggerTacticalDevice()))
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
            .SelectMany(static side => SPManager.Instance.GetSPs(side) ?? [])
            .Where(static ship => ship.GetCurHp(SPHpTypeEnum.StructureHp) > 0).OrderBy(static ship => ship.EntityId)
            .Select(static ship => $"{ship.EntityId}: {ship.GetCurHp(SPHpTypeEnum.StructureHp)}");
        return string.Create(CultureInfo.InvariantCulture,
            $"The fight in the arena took {result.useTime} s, {(winner is null ? "nobody" : $"player {winner}")} has won, ")
            + $"and this is left of the ships: {string.Join(", ", ships)}";
    }
}

using System.Globalization;
using FleetEngine;
using PB;

namespace FleetClient.Game;

/// <summary>
/// Fights automatically in the arena: all ships attack one enemy after the other. Then shows the replay of the last fight
/// and quits. Prints the winner and the remaining ships of each fight, which must be the same in all games that have seen
/// it.
/// </summary>
internal sealed class ArenaAutoPlayer
{
    private const int FightCount = 2;

    /// <summary>Replay speed relative to the fight.</summary>
    private const float ReplaySpeed = 4f;

    /// <summary>
    /// Milliseconds to wait before quitting, because the opponent may still need the servers to download the replay.
    /// </summary>
    private const int QuitDelay = 5_000;

    private int finishedFights;
    private int lastSecond;
    private bool isFightStarted;
    private bool isReturningToLobby;

    /// <summary>System time in milliseconds at which to quit; null until the replay has ended.</summary>
    private long? quitTime;

    /// <summary>Id of the last battle report; 0 until it is received.</summary>
    private long reportId;

    /// <summary>True if all fights had a result and the replay was shown.</summary>
    public bool HasEnded { get; private set; }

    /// <summary>Advances the automatic fights and the replay. Call every frame.</summary>
    public void Update()
    {
        var battle = BattleManager.Instance;
        if (App.IsQuitting)
        {
            return;
        }

        if (quitTime is { } time)
        {
            if (Environment.TickCount64 >= time)
            {
                App.Quit();
            }
        }
        else if (isReturningToLobby)
        {
            ContinueFromLobby();
        }
        else if (!isFightStarted && battle.IsInState(BattleManagerStateIdEnum.Prepare))
        {
            (isFightStarted, reportId) = (true, 0);
            NetworkManager.Instance.Listen<S2CPushMail>(ProtoIdDefine.MAIL_PUSH_MAIL, OnMail);
            ProcessorManager.Instance.PreparedEnd();
        }
        else if (
            BattlefieldQuery.IsFighting && lastSecond != (lastSecond = BattleTimeManager.Instance.GetFightingCumulativeTimeInt()))
        {
            if (BattleRDataManager.Instance.IsLOGMode)
            {
                BattleTimeManager.Instance.SetTimeScale(ReplaySpeed);
            }
            else
            {
                AttackFirstEnemy();
            }
        }
        else if (battle.IsInState(BattleManagerStateIdEnum.End))
        {
            OnFightEnded(BattleRDataManager.Instance.m_s2cFightOver);
        }
    }

    private void OnFightEnded(S2CFightOver? result)
    {
        Console.WriteLine(result is null ? "Arena fight: aborted, no result." : FormatResult(result));
        HasEnded = result is not null && BattleRDataManager.Instance.IsLOGMode;
        if (result is null || HasEnded)
        {
            quitTime = Environment.TickCount64 + QuitDelay;
            return;
        }

        (finishedFights, isFightStarted, isReturningToLobby) = (finishedFights + 1, false, true);
        BattleLoadManager.Instance.EndBattle(-1);
    }

    /// <summary>Continues with the next fight or the replay once the lobby is open.</summary>
    private void ContinueFromLobby()
    {
        if (BattleLoadManager.Instance.IsEnterBattle() || !CSharpCallLuaPort.Instance.IsCurScenePrepaired())
        {
            return;
        }

        if (finishedFights < FightCount)
        {
            isReturningToLobby = false;
            LobbyNavigation.OpenArenaSearch();
        }
        else if (reportId != 0)
        {
            isReturningToLobby = false;
            BattleLoadManager.Instance.PlayFightLog(XmlSetting.Instance.FightLogSite.Replace("{0}", $"{reportId}"));
        }
    }

    private void OnMail(S2CPushMail message)
    {
        if (message.mail.Find(static mail => mail.type == MailType.BATTLE_LOG_MAIL) is { } mail)
        {
            reportId = mail.id;
            NetworkManager.Instance.Listen<S2CPushMail>(ProtoIdDefine.MAIL_PUSH_MAIL, OnMail, isAdd: false);
        }
    }

    /// <summary>Lets all ships attack the same enemy and use their devices automatically.</summary>
    private static void AttackFirstEnemy()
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

    private static string FormatResult(S2CFightOver result)
    {
        var battleData = BattleRDataManager.Instance;
        var ownId = battleData.m_mainViewRoleId;
        var winnerId = (BattleResultTypeEnum)result.winner switch
        {
            BattleResultTypeEnum.Victory => ownId,
            BattleResultTypeEnum.Failure => result.fightPlayer.Find(player => player.@base!.roleId != ownId)?.@base!.roleId,
            _ => null,
        };
        var ships = new[] { battleData.m_ownSideCampId, battleData.m_enemyCampId }
            .SelectMany(static campId => SPManager.Instance.GetSPs(campId) ?? [])
            .Where(static ship => ship.GetCurHp(SPHpTypeEnum.StructureHp) > 0).OrderBy(static ship => ship.EntityId)
            .Select(static ship => $"{ship.EntityId}: {ship.GetCurHp(SPHpTypeEnum.StructureHp)}");
        return string.Create(CultureInfo.InvariantCulture,
            $"Arena fight: {result.useTime} s, winner: {(winnerId is null ? "none" : $"player {winnerId}")}, ")
            + $"hit points left by ship id: {string.Join(", ", ships)}";
    }
}

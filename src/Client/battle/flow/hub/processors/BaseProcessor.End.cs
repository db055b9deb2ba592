using Orv.Config;
using PB;

namespace FleetClient;

// The end of a battle: the last picture, then the result.
public partial class BaseProcessor
{
    private const float EndingTime = 2f;

    private static string BrokenOff => LanguageManager.Instance.GetText(TextIdDefine.Id_BaseProcessor_Text_0);

    /// <summary>Shows the ship that has decided the battle, or the field for a moment.</summary>
    public virtual void HandleBMEndingSS()
    {
        var records = BattleRDataManager.Instance;
        if (records.m_s2cFightOver is not { } result)
        {
            EndSoon();
        }
        else if (result.reason == FightOverReason.FOR_LeaderExit
            && !records.IsMainViwe(result.leaderId))
        {
            HandleBMEndingSSLeaderExit();
        }
        else
        {
            HandleBMEndingSSNormal(result);
        }
    }

    /// <summary>
    /// Shows the result. A battle without one is broken off, and has the player log in again if this client alone has
    /// judged it.
    /// </summary>
    public virtual void HandleBMEndSS()
    {
        BattleTimeManager.Instance.SetTimeScale(0f);
        var records = BattleRDataManager.Instance;
        if (records.m_s2cFightOver is { fightPlayer.Count: > 0 })
        {
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Settlement, [""]);
            return;
        }

        if (records.IsLOGMode || BattleCategory.Instance?.Get(records.m_battleRData?.m_battleId ?? 0)?.isNetwork == 1)
        {
            OfferToLeave();
        }
        else
        {
            BackToLogin.Offer(BrokenOff);
        }
    }

    /// <summary>Tells the player that the battle can't go on, with the way out as the only button.</summary>
    internal static void OfferToLeave() => CommonEvents.ShowTopPopup.Raise(new TopPopupInfo
    {
        m_contentText = BattlePlayerManager.Instance.HasRivalLeft() ? "对方已离开，战斗已取消。" : BrokenOff,
        m_buttonOkText = "退出战斗",
        m_actionButtonOk = static () => BattleLoadManager.Instance.EndBattle(-1),
    });

    /// <summary>Others wait for their leader's decision; scripts or the server end such a battle.</summary>
    private static void HandleBMEndingSSLeaderExit() => BattleTimeManager.Instance.SetTimeScale(0f);

    private void HandleBMEndingSSNormal(S2CFightOver result)
    {
        BattleTimeManager.Instance.SetTimeScale(1f);
        if (EntityManager.Instance.Get(FindLastShip(result)) is Spaceship ship)
        {
            BattleCameraManager.Instance.ChangeBattleOverState(ship, BattleOverCB);
        }
        else
        {
            EndSoon();
        }
    }

    private int FindLastShip(S2CFightOver result)
    {
        var records = BattleRDataManager.Instance;
        return m_battleNetType == BattleNetTypeEnum.OnLine ? result.endCameraTargetEI
            : records.IsPlayBattleOverCamera ? records.BattleOverCameraTargetSPEI : -1;
    }

    /// <summary>The time counts on the battle's clock, which may stand still.</summary>
    private void EndSoon()
    {
        BattleTimeManager.Instance.SetTimeScale(1f);
        m_tw?.Start(false, nameof(BaseProcessor), EndingTime);
    }

    private void BattleOverCB(bool isOver) => ChangeState(BattleManagerStateIdEnum.End);

    private void BMEndingSSTWEndCB(bool isOver) => ChangeState(BattleManagerStateIdEnum.End);
}

using FleetEngine;

namespace FleetClient;

/// <summary>What there is to do, how long it lasts, and the way out.</summary>
public sealed class BattleMiscPanel
{
    private readonly SceneObject? root;
    private readonly TextCus? battleTask;
    private readonly TextCus? battleTimeText;
    private readonly ButtonCus? btnEscBattle;
    private int shownSeconds = -1;

    /// <summary>The player has been asked whether to leave, and the next press does it.</summary>
    private bool isLeaving;

    public BattleMiscPanel(UiRect? rootRTrans)
    {
        root = rootRTrans?.Owner;
        var widgets = root?.GetComponent<UIReference>();
        battleTask = widgets.Need<TextCus>("BattleTask");
        battleTimeText = widgets.Need<TextCus>("BattleTimeText");
        btnEscBattle = widgets.Need<ButtonCus>("BtnEscBattle");
        btnEscBattle?.Clicked += Leave;
        BattleEvents.MissionsChanged.Listen(ShowMission);
        AskToLeave(false);
        ShowMission();
    }

    public void Update()
    {
        var clock = BattleTimeManager.Instance;
        var seconds = BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare) ? clock.GetPrepareRemainTimeInt()
            : clock.IsHasLimitTime() ? clock.GetFightingRemainTimeInt() : clock.GetFightingCumulativeTimeInt();
        if (seconds != shownSeconds)
        {
            shownSeconds = seconds;
            battleTimeText?.Text = TimeUtil.Convert2MinuteSecond(Math.Max(0, seconds) * 1000L);
        }
    }

    public void ShowOrHide(bool isShow)
    {
        root?.Active = isShow;
        btnEscBattle?.Owner.Active = BattleRDataManager.Instance.m_battleRData?.m_hideEscape == false;
    }

    public void Destroy()
    {
        btnEscBattle?.Clicked -= Leave;
        BattleEvents.MissionsChanged.Listen(ShowMission, isAdd: false);
    }

    private static string Text(int id, params object?[] values) => LanguageManager.Instance.GetText(id, values);

    private void ShowMission() => battleTask?.Text = BattleMissionManager.Instance.GetBattleMissionDescription();

    private void Leave()
    {
        var ownSide = BattleRDataManager.Instance.m_ownSideCampId;
        if (SPManager.Instance.HaveSPForbiddenTransition(ownSide, RoleTypeEnum.MainViewRole))
        {
            CSharpCallLuaPort.Instance.ShowFlutter(Text(TextIdDefine.Id_BattleEscape_Text_4));
            return;
        }

        if (isLeaving)
        {
            SPManager.Instance.Retreat(ownSide);
        }

        AskToLeave(!isLeaving);
    }

    private void AskToLeave(bool asks)
    {
        isLeaving = asks;
        var word = Text(TextIdDefine.Id_BattleEscape_Text_3);
        btnEscBattle?.Caption = asks ? Text(TextIdDefine.Id_BattleEscape_Text_0, word) : word;
    }
}

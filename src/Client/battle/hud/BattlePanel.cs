namespace FleetClient;

/// <summary>What the player sees over a battle: what there is to do, how long it lasts, and the ways to begin and leave.</summary>
[NativePanel(PanelIdEnum.Battle)]
public sealed class BattlePanel : BasePanelSingleton<BattlePanel>
{
    private readonly TextCus? txtMission;
    private readonly TextCus? txtTime;
    private readonly ButtonCus? btnBegin;
    private readonly ButtonCus? btnEscape;
    private int shownSeconds = -1;

    /// <summary>The player has been asked whether to leave, and the next press does it.</summary>
    private bool isLeaving;

    public BattlePanel(PanelContainer container)
        : base(container)
    {
        (txtMission, txtTime) = (Find<TextCus>("txtMission"), Find<TextCus>("txtTime"));
        (btnBegin, btnEscape) = (Find<ButtonCus>("btnBegin"), Find<ButtonCus>("btnEscape"));
        btnBegin?.Caption = Text(TextIdDefine.Id_PreparePanel_Text_1);
        OnClick("btnBegin", ProcessorManager.Instance.PreparedEnd);
        OnClick("btnEscape", Leave);
        ShowState();
        ShowMission();
    }

    private static bool IsPreparing => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare);

    protected override void AddListener(bool isAdd)
    {
        BattleEvents.StateChanged.Listen(ShowState, isAdd);
        BattleEvents.MissionsChanged.Listen(ShowMission, isAdd);
    }

    protected override void OnUpdate()
    {
        var clock = BattleTimeManager.Instance;
        var seconds = IsPreparing ? clock.GetPrepareRemainTimeInt()
            : clock.IsHasLimitTime() ? clock.GetFightingRemainTimeInt() : clock.GetFightingCumulativeTimeInt();
        if (seconds != shownSeconds)
        {
            shownSeconds = seconds;
            txtTime?.text = TimeUtil.Convert2MinuteSecond(Math.Max(0, seconds) * 1000L);
            if (seconds <= 0 && IsPreparing)
            {
                ProcessorManager.Instance.PreparedEnd();
            }
        }
    }

    private static string Text(int id, params object?[] values) => LanguageManager.Instance.GetText(id, values);

    private void ShowMission() => txtMission?.text = BattleMissionManager.Instance.GetBattleMissionDescription();

    private void ShowState()
    {
        var battle = BattleManager.Instance;
        var isFighting = battle.IsInState(BattleManagerStateIdEnum.Fighting);
        btnBegin?.Owner.Active = IsPreparing;
        btnEscape?.Owner.Active = (isFighting || IsPreparing)
            && BattleRDataManager.Instance.m_battleRData?.m_hideEscape == false;
        AskToLeave(false);
    }

    private void Leave()
    {
        if (SPManager.Instance.HaveSPForbiddenTransition(
            BattleRDataManager.Instance.m_ownSideCampId, RoleTypeEnum.MainViewRole))
        {
            CSharpCallLuaPort.Instance.ShowFlutter(Text(TextIdDefine.Id_BattleEscape_Text_4));
        }
        else if (isLeaving)
        {
            SPManager.Instance.Retreat(BattleRDataManager.Instance.m_ownSideCampId);
            AskToLeave(false);
        }
        else
        {
            AskToLeave(true);
        }
    }

    private void AskToLeave(bool asks)
    {
        isLeaving = asks;
        var word = Text(TextIdDefine.Id_BattleEscape_Text_3);
        btnEscape?.Caption = asks ? Text(TextIdDefine.Id_BattleEscape_Text_0, word) : word;
    }
}

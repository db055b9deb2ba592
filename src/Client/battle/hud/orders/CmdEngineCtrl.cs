/*
 * Adds a retreat item and its countdown to the base menu. EscBtnState shows the item if the battle
 * allows retreat and is in the fighting state, and sizes the list to match; it runs again on state
 * changes and EscapeAllowed events. StartCountDown hides the item and starts a battle timer, whose
 * callback CountDown takes one second off per call. Init stops the timer and clears the display,
 * so a new selection starts without a countdown.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Menu for engine commands and retreat, with a countdown until the ships have left.</summary>
public sealed class CmdEngineCtrl : CmdCtrlBase
{
    private const int RetreatOrder = (int)EngineControlStateEnum.Retreat;
    private const float MenuHeight = 300f;
    private const float ShortMenuHeight = 200f;

    private readonly SceneObject? m_escRunTrans;
    private readonly TextCus? m_escRunText;
    private readonly SceneObject? m_escCDTrans;
    private readonly BattleTimerWraper m_escTW;
    private float m_escTime;

    /// <summary>True if the battle allows ships to retreat.</summary>
    private bool m_isShowEseBtn = BattleRDataManager.Instance.m_battleRData?.m_hideEscape == false;

    public CmdEngineCtrl(UIReference? uiRef)
        : base(uiRef, "Engine", "EngineCtrlBtn", 3, TextIdDefine.Id_CmdEngineCtrl_Text_1)
    {
        m_escRunTrans = uiRef?.GetSceneObject("EscRunningTrans");
        m_escRunText = uiRef.Find<TextCus>("EscRunningCDText");
        m_escCDTrans = uiRef?.GetSceneObject("EscCDTrans");
        // Must be set before RefreshState, because the overridden Init stops this timer.
        m_escTW = BattleTimerWraperPool.Instance.Get(CountDown);
        BattleEvents.EscapeAllowed.Listen(SetEscBtnActive);
        RefreshState();
    }

    public override void Init()
    {
        base.Init();
        m_escTW.Stop();
        m_escRunText?.Text = "";
        m_escRunTrans?.Active = false;
        m_escCDTrans?.Active = false;
        EscBtnState();
    }

    /// <summary>Shows the remaining seconds of the retreat.</summary>
    public void StartCountDown(int seconds)
    {
        // CountDown subtracts before it writes, so with 10 seconds the first text shows 9.
        m_escTime = seconds;
        ShowChoice(RetreatOrder, false);
        m_escRunTrans?.Active = true;
        // Ends a countdown that is still running, so that the timer starts afresh with the new
        // duration.
        m_escTW.Stop();
        m_escTW.Start(false, "", seconds, 1f);
    }

    public override void Destroy()
    {
        BattleEvents.EscapeAllowed.Listen(SetEscBtnActive, isAdd: false);
        BattleTimerWraperPool.Instance.Release(m_escTW);
        base.Destroy();
    }

    protected override int GetOrder(Spaceship ship) => (int)ship.GetEngineControlState();

    protected override void ApplyOrder(Spaceship ship, int order) => ship.SetEngineControlState((EngineControlStateEnum)order);

    protected override void BattleStateChange() => EscBtnState();

    private void SetEscBtnActive(bool isActive)
    {
        m_isShowEseBtn = isActive;
        EscBtnState();
    }

    private void EscBtnState()
    {
        var isShown = m_isShowEseBtn && IsInFighting;
        ShowChoice(RetreatOrder, isShown);
        // The list is 300 high for three items and 200 for two, so that no gap stays where the
        // retreat item was.
        List?.SizeDelta = new Vector2(List.SizeDelta.X, isShown ? MenuHeight : ShortMenuHeight);
    }

    private void CountDown(bool isOver)
    {
        m_escTime--;
        m_escRunText?.Text = LanguageManager.Instance.GetText(TextIdDefine.Id_CmdEngineCtrl_Text_0, m_escTime);
        if (isOver)
        {
            m_escRunTrans?.Active = false;
            m_escCDTrans?.Active = true;
            // Brings back the retreat item that StartCountDown hid, provided the battle is still
            // in the fighting state and allows it.
            EscBtnState();
        }
    }
}

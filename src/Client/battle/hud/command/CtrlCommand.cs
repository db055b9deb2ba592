using System.Runtime.InteropServices;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Command buttons for the selected ships: battle style, engine and retreat. Shows the setting that all selected ships
/// share. Read-only in replays.
/// </summary>
public sealed partial class CtrlCommand
{
    private readonly SceneObject? root;
    private readonly StateButton moveAroundButton;
    private readonly StateButton keepDistanceButton;
    private readonly StateButton engineButton;
    private readonly OCSDescriptionComp explanation;

    /// <summary>The selected ship, or the last one of several.</summary>
    private Spaceship? selectedShip;

    /// <summary>Engine state that all selected ships share. None if they have different ones.</summary>
    private EngineControlStateEnum engineState;

    public CtrlCommand(UIReference? uiRef)
    {
        root = uiRef?.Owner;
        moveAroundButton = new StateButton(uiRef.Find<ButtonCus>("AIBtn2"), () => Order(BattleStyleTypeEnum.MoveAround));
        keepDistanceButton = new StateButton(uiRef.Find<ButtonCus>("AIBtn3"), () => Order(BattleStyleTypeEnum.FrontKeepDis));
        engineButton = new StateButton(uiRef.Find<ButtonCus>("BtnEngine"), ToggleEngine);
        explanation = new OCSDescriptionComp(uiRef);
        (btnRetreat, btnRetreatYes) = (uiRef.Find<ButtonCus>("BtnRetreat"), uiRef.Find<ButtonCus>("BtnRetreatYes"));
        (retreatRoot, retreatTip) = (uiRef?.GetSceneObject("Retreat"), uiRef?.GetSceneObject("Retreating"));
        pages = uiRef.Find<ScrollRectCus>("ScrollView");
        (firstPageLine, secondPageLine) = (uiRef.Find<ImageCus>("Line1"), uiRef.Find<ImageCus>("Line2"));
        AddOrRemoveListeners(isAdd: true);
        Init();
        ShowOrHideRetreat();
    }

    /// <summary>Ships that receive commands. A copy, as commands can change the selection.</summary>
    private List<Spaceship> Ships => [.. CommandedShips];

    private ReadOnlySpan<Spaceship> CommandedShips => SPSelectManager.Instance.IsMultieSelect()
        ? CollectionsMarshal.AsSpan(SPSelectManager.Instance.GetSelectedSPs())
        : selectedShip is not null ? new(ref selectedShip) : default;

    /// <summary>
    /// Shows the state of the selected ships and returns to the first page. Does nothing if no ship is selected.
    /// </summary>
    public void Init()
    {
        if (!SPSelectManager.Instance.HasSelected())
        {
            return;
        }

        explanation.Hide();
        Refresh();
        ShowConfirmation(false);
        pages?.GetComponent<MyPageScrollRect>()?.Reset();
        ShowPage(default);
    }

    /// <summary>Shows the state of the ships that are left after a loss. All buttons keep their places.</summary>
    public void Refresh()
    {
        selectedShip = SPSelectManager.Instance.GetSelectedSPs()[^1];
        ShowStyle();
        if (ShowEngine())
        {
            ShowConfirmation(false);
        }
    }

    public void ShowOrHide(bool isShow) => root?.Active = isShow;

    /// <summary>True if the ships take commands. None of them does while one of the selected ships is retreating.</summary>
    public bool IsCanClick() => !isRetreating;

    public void Destroy()
    {
        AddOrRemoveListeners(isAdd: false);
        selectedShip = null;
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.CommandChanged.Listen(RefreshState, isAdd);
        BattleEvents.StateChanged.Listen(ShowOrHideRetreat, isAdd);
        if (BattleRDataManager.Instance.IsLOGMode)
        {
            return;
        }

        moveAroundButton.AddOrRemoveListeners(isAdd);
        keepDistanceButton.AddOrRemoveListeners(isAdd);
        engineButton.AddOrRemoveListeners(isAdd);
        AddOrRemoveRetreatListeners(isAdd);
    }

    private void RefreshState(long entityId, bool isStyle)
    {
        if (selectedShip?.IsExist() != true)
        {
            return; // the buttons of a lost ship stay for a moment
        }

        if (isStyle)
        {
            ShowStyle();
        }
        else if (ShowEngine())
        {
            ShowConfirmation(false);
        }
    }

    private void ShowStyle()
    {
        var commonStyle = BattleStyleTypeEnum.None;
        foreach (var ship in CommandedShips)
        {
            var style = ship.GetBattleStyleType();
            if (commonStyle != BattleStyleTypeEnum.None && style != commonStyle)
            {
                commonStyle = BattleStyleTypeEnum.None;
                break;
            }

            commonStyle = style;
        }

        moveAroundButton.SetChosen(commonStyle == BattleStyleTypeEnum.MoveAround);
        keepDistanceButton.SetChosen(commonStyle == BattleStyleTypeEnum.FrontKeepDis);
    }

    /// <summary>
    /// Shows the engine state of the selected ships. Returns false if nothing has changed: ships raise the event often, for
    /// example at every turn.
    /// </summary>
    private bool ShowEngine()
    {
        var previousState = (engineState, isRetreating);
        var commonState = (EngineControlStateEnum?)null;
        isRetreating = false;
        foreach (var ship in CommandedShips)
        {
            var state = ship.GetEngineControlState();
            commonState = (commonState ?? state) == state ? state : EngineControlStateEnum.None;
            isRetreating |= state == EngineControlStateEnum.Retreat;
        }

        engineState = commonState ?? EngineControlStateEnum.None;
        engineButton.SetChosen(engineState == EngineControlStateEnum.ShutDownEngine);
        return previousState != (engineState, isRetreating);
    }

    /// <summary>Sends the command. The buttons change when the ships report their new state.</summary>
    private void Order(BattleStyleTypeEnum style)
    {
        if (!isRetreating)
        {
            Ships.ForEach(ship => ship.SetBattleStyleType(style));
            if (style == BattleStyleTypeEnum.MoveAround)
            {
                Explain(moveAroundButton, TextIdDefine.Id_CtrlCommand_Text_3);
            }
            else
            {
                Explain(keepDistanceButton, TextIdDefine.Id_CtrlCommand_Text_4);
            }
        }
    }

    private void ToggleEngine()
    {
        if (isRetreating)
        {
            return;
        }

        if (engineState == EngineControlStateEnum.ShutDownEngine)
        {
            explanation.Hide();
            Order(EngineControlStateEnum.StartEngine);
        }
        else
        {
            Order(EngineControlStateEnum.ShutDownEngine);
            Explain(engineButton, TextIdDefine.Id_CtrlCommand_Text_5);
        }
    }

    /// <summary>Tells in one sentence what the ships do now.</summary>
    private void Explain(StateButton button, int textId)
    {
        if (button.Transform is { } transform)
        {
            explanation.ShowHint(LanguageManager.Instance.GetText(textId), transform);
        }
    }

    private void Order(EngineControlStateEnum state)
    {
        foreach (var ship in Ships)
        {
            if (ship.GetEngineControlState() != state)
            {
                ship.SetEngineControlState(state);
            }
        }
    }
}

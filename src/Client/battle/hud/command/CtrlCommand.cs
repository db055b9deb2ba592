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
    private readonly StateButton moveAround;
    private readonly StateButton frontKeepDis;
    private readonly StateButton engine;

    /// <summary>The selected ship, or the last one of several.</summary>
    private Spaceship? ship;

    /// <summary>Engine state that all selected ships share. None if they have different ones.</summary>
    private EngineControlStateEnum engineState;

    public CtrlCommand(UIReference? uiRef)
    {
        root = uiRef?.Owner;
        moveAround = new StateButton(uiRef.Need<ButtonCus>("AIBtn2"), () => Order(BattleStyleTypeEnum.MoveAround));
        frontKeepDis = new StateButton(uiRef.Need<ButtonCus>("AIBtn3"), () => Order(BattleStyleTypeEnum.FrontKeepDis));
        engine = new StateButton(uiRef.Need<ButtonCus>("BtnEngine"), SwitchEngine);
        (btnRetreat, btnRetreatYes) = (uiRef.Need<ButtonCus>("BtnRetreat"), uiRef.Need<ButtonCus>("BtnRetreatYes"));
        (retreatRoot, retreatTip) = (uiRef?.GetSceneObject("Retreat"), uiRef?.GetSceneObject("Retreating"));
        pages = uiRef.Need<ScrollRectCus>("ScrollView");
        (firstLine, secondLine) = (uiRef.Need<ImageCus>("Line1"), uiRef.Need<ImageCus>("Line2"));
        ListenAll(isAdd: true);
        Init();
        ShowOrHideRetreat();
    }

    /// <summary>Ships that receive commands. A copy, as commands can change the selection.</summary>
    private List<Spaceship> Ships => [.. Shown];

    private ReadOnlySpan<Spaceship> Shown => SPSelectManager.Instance.IsMultieSelect()
        ? CollectionsMarshal.AsSpan(SPSelectManager.Instance.GetSelectedSPs())
        : ship is not null ? new(ref ship) : default;

    /// <summary>
    /// Shows the state of the selected ships and returns to the first page. Does nothing if no ship is selected.
    /// </summary>
    public void Init()
    {
        if (SPSelectManager.Instance.GetSelectedSPs() is not [.., var last])
        {
            return;
        }

        ship = last;
        ShowStyle();
        ShowEngine();
        AskToRetreat(false);
        pages?.GetComponent<MyPageScrollRect>()?.Reset();
        ShowPage(default);
    }

    public void ShowOrHide(bool isShow) => root?.Active = isShow;

    /// <summary>True if the ships take commands. None of them does while one of the selected ships is retreating.</summary>
    public bool IsCanClick() => !isRetreating;

    public void Destroy()
    {
        ListenAll(isAdd: false);
        ship = null;
    }

    private void ListenAll(bool isAdd)
    {
        BattleEvents.CommandChanged.Listen(RefreshState, isAdd);
        BattleEvents.StateChanged.Listen(ShowOrHideRetreat, isAdd);
        if (BattleRDataManager.Instance.IsLOGMode)
        {
            return;
        }

        moveAround.Listen(isAdd);
        frontKeepDis.Listen(isAdd);
        engine.Listen(isAdd);
        ListenRetreat(isAdd);
    }

    private void RefreshState(long entityId, bool isStyle)
    {
        if (ship is null)
        {
            return;
        }

        if (isStyle)
        {
            ShowStyle();
        }
        else if (ShowEngine())
        {
            AskToRetreat(false);
        }
    }

    private void ShowStyle()
    {
        var common = BattleStyleTypeEnum.None;
        foreach (var each in Shown)
        {
            var style = each.GetBattleStyleType();
            if (common != BattleStyleTypeEnum.None && style != common)
            {
                common = BattleStyleTypeEnum.None;
                break;
            }

            common = style;
        }

        moveAround.Show(common == BattleStyleTypeEnum.MoveAround);
        frontKeepDis.Show(common == BattleStyleTypeEnum.FrontKeepDis);
    }

    /// <summary>
    /// Shows the engine state of the selected ships. Returns false if nothing has changed: ships raise the event often, for
    /// example at every turn.
    /// </summary>
    private bool ShowEngine()
    {
        var before = (engineState, isRetreating);
        var common = (EngineControlStateEnum?)null;
        isRetreating = false;
        foreach (var each in Shown)
        {
            var state = each.GetEngineControlState();
            common = (common ?? state) == state ? state : EngineControlStateEnum.None;
            isRetreating |= state == EngineControlStateEnum.Retreat;
        }

        engineState = common ?? EngineControlStateEnum.None;
        engine.Show(engineState == EngineControlStateEnum.ShutDownEngine);
        return before != (engineState, isRetreating);
    }

    /// <summary>Sends the command. The buttons change when the ships report their new state.</summary>
    private void Order(BattleStyleTypeEnum style)
    {
        if (!isRetreating)
        {
            Ships.ForEach(each => each.SetBattleStyleType(style));
        }
    }

    private void SwitchEngine()
    {
        if (!isRetreating)
        {
            Order(engineState == EngineControlStateEnum.ShutDownEngine
                ? EngineControlStateEnum.StartEngine : EngineControlStateEnum.ShutDownEngine);
        }
    }

    private void Order(EngineControlStateEnum state)
    {
        foreach (var each in Ships)
        {
            if (each.GetEngineControlState() != state)
            {
                each.SetEngineControlState(state);
            }
        }
    }
}

/*
 * Creates the drive panel and two order lists on a canvas and switches the battle to the Drive
 * operation type. Show must come first; from then on FrameUpdate runs the panel, and selection
 * events refresh the lists until Stop.
 */
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Runs the controls of <see cref="SteeringPage"/>. The order lists apply to the ship that is steered.</summary>
internal sealed class Steering : Component, IFrameUpdate
{
    private SPOperDrivePanel? drive;
    private CmdAICtrl? tactics;
    private CmdEngineCtrl? engine;

    public void Show(Canvas canvas)
    {
        drive = new SPOperDrivePanel(Add(canvas, "Drive"));
        drive.SetActive(true);
        // Both lists are built on this one prefab instance.
        var lists = Add(canvas, "OrderLists");
        (tactics, engine) = (new CmdAICtrl(lists), new CmdEngineCtrl(lists));
        BattleEvents.SelectionChanged.Listen(Refresh);
        BattleRDataManager.Instance.m_battleRData?.m_spOperationType = SPOperationTypeEnum.Drive;
        BattleOperManager.Instance.RefreshBattleOper();
    }

    public void FrameUpdate()
    {
        drive?.Update();
        // Selects a ship only when none is selected, so an existing selection stays.
        if (!SPSelectManager.Instance.HasSelected() && SPOperDrivePanel.FindShip() is { } ship)
        {
            SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        }
    }

    public void Stop()
    {
        // Stops listening first, so that no selection event refreshes a destroyed list.
        BattleEvents.SelectionChanged.Listen(Refresh, isAdd: false);
        drive?.Destroy();
        tactics?.Destroy();
        engine?.Destroy();
        drive = null;
    }

    private static UIReference? Add(Canvas canvas, string name) => BattleResManager.Instance.GetResGOInstanceByRNF(
        $"Assets/Res/Prefab/UI/Battle/{name}.prefab", canvas.Transform)?.GetComponent<UIReference>();

    private void Refresh()
    {
        tactics?.RefreshState();
        engine?.RefreshState();
    }
}

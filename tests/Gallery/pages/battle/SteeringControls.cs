/*
 * Puts the hand steering controls on a canvas: a drive panel, and the tactics and engine orders.
 * Show creates them and subscribes to selection changes, FrameUpdate keeps the panel running and a
 * ship selected, and Stop undoes the subscription and destroys the controls.
 */
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Runs the controls of <see cref="SteeringPage"/>. The order lists apply to the ship that is steered.</summary>
internal sealed class SteeringControls : Component, IFrameUpdate
{
    private SPOperDrivePanel? drivePanel;
    private CmdAICtrl? tacticsOrders;
    private CmdEngineCtrl? engineOrders;

    public void Show(Canvas canvas)
    {
        drivePanel = new SPOperDrivePanel(Add(canvas, "Drive"));
        drivePanel.SetActive(true);
        var orderLists = Add(canvas, "OrderLists");
        (tacticsOrders, engineOrders) = (new CmdAICtrl(orderLists), new CmdEngineCtrl(orderLists));
        BattleEvents.SelectionChanged.Listen(Refresh);
        // The type is set before RefreshBattleOper, so that the refresh sees Drive. Without battle
        // data the assignment is skipped.
        BattleRDataManager.Instance.m_battleRData?.m_spOperationType = SPOperationTypeEnum.Drive;
        BattleOperManager.Instance.RefreshBattleOper();
    }

    public void FrameUpdate()
    {
        drivePanel?.Update();
        // Runs each frame, so a ship is picked again after the selection is lost, once FindShip
        // returns one.
        if (!SPSelectManager.Instance.HasSelected() && SPOperDrivePanel.FindShip() is { } ship)
        {
            SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        }
    }

    public void Stop()
    {
        BattleEvents.SelectionChanged.Listen(Refresh, isAdd: false);
        drivePanel?.Destroy();
        tacticsOrders?.Destroy();
        engineOrders?.Destroy();
        // With null here, later FrameUpdate calls skip the destroyed panel.
        drivePanel = null;
    }

    private static UIReference? Add(Canvas canvas, string name) => BattleResManager.Instance.GetResGOInstanceByRNF(
        $"Assets/Res/Prefab/UI/Battle/{name}.prefab", canvas.Transform)?.GetComponent<UIReference>();

    private void Refresh()
    {
        tacticsOrders?.RefreshState();
        engineOrders?.RefreshState();
    }
}

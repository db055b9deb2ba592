using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// HUD elements that follow ships: health bars, off-screen arrows and damage numbers. Used by battles and replays. Hidden
/// while the camera flies along a path.
/// </summary>
public sealed class HUDPanel
{
    private readonly UiRect? m_rootTran;
    private readonly SceneObject? m_rootGO;
    private readonly HeadMsgPanel m_headMsgPanel;
    private readonly PositionIndicatorPanel m_positionIndicatorPanel;
    private readonly DamageMsgPanel m_damageMsgPanel;
    private readonly HUDFollowSPPanel m_hudFollowSPPanel;

    public HUDPanel(UiRect? rootTran)
    {
        m_rootTran = rootTran;
        m_rootGO = rootTran?.Owner;
        m_headMsgPanel = new HeadMsgPanel(rootTran?.Transform.Find("HeadMsg"));
        m_positionIndicatorPanel = new PositionIndicatorPanel(rootTran?.Transform.Find("PositionIndicator"));
        m_damageMsgPanel = new DamageMsgPanel(rootTran?.Transform.Find("DamageMsg"));
        m_hudFollowSPPanel = new HUDFollowSPPanel(rootTran?.Transform.Find("HUDFollowSP"), BattleMathf.GetDamageNumberPosition);
        FitScreen();
        AddOrRemoveListeners(isAdd: true);
    }

    private static bool IsCameraFlying =>
        BattleCameraManager.Instance.BattleCameraStateType == BattleCameraStateTypeEnum.ExcuteCP;

    public void Update()
    {
        FitScreen();
        m_headMsgPanel.Update();
        m_positionIndicatorPanel.Update();
        m_damageMsgPanel.Update();
        m_hudFollowSPPanel.Update();
    }

    /// <summary>
    /// Positions the elements above ships again, now that the camera has its final position for this frame.
    /// </summary>
    public void LateUpdate()
    {
        m_headMsgPanel.UpdateHeadMsgItem();
        m_positionIndicatorPanel.UpdatePIItem();
        m_hudFollowSPPanel.Update();
    }

    public void ShowOrHide(bool isShow) => m_rootGO?.Active = isShow;

    public void Destroy()
    {
        AddOrRemoveListeners(isAdd: false);
        m_headMsgPanel.Destroy();
        m_positionIndicatorPanel.Destroy();
        m_damageMsgPanel.Destroy();
        m_hudFollowSPPanel.Destroy();
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.CameraStateChanged.Listen(ShowByCamera, isAdd);
        BattleEvents.StateChanged.Listen(ShowInFight, isAdd);
    }

    /// <summary>Fits the panel to the screen. Called every frame, as the window can be resized at any time.</summary>
    private void FitScreen() =>
        m_rootTran?.SizeDelta = new Vector2(SceneFitManager.Instance.RealWidth, SceneFitManager.Instance.RealHeight);

    private void ShowByCamera() => ShowOrHide(!IsCameraFlying);

    private void ShowInFight()
    {
        if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting) && !IsCameraFlying)
        {
            ShowOrHide(true);
        }
    }
}

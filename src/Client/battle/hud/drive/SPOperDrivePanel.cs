using FleetEngine;

namespace FleetClient;

/// <summary>
/// UI for steering a single ship directly. Unused: in all current battles the player commands ships instead.
/// </summary>
public sealed class SPOperDrivePanel
{
    private readonly SceneObject? rootGO;
    private readonly MoveCtrlPanel moveCtrlPanel;
    private readonly SkillCtrlPanel skillCtrlPanel;
    private bool isActive = true;

    public SPOperDrivePanel(UIReference? uiRef)
    {
        rootGO = uiRef?.Owner;
        moveCtrlPanel = new MoveCtrlPanel(uiRef.Find<UiRect>("MoveCtrlTran")?.Transform);
        skillCtrlPanel = new SkillCtrlPanel(uiRef.Find<UiRect>("SkillCtrlTran")?.Transform);
        SetActive(false);
    }

    /// <summary>The player's first ship, or null.</summary>
    public static Spaceship? FindShip() => SPManager.Instance.GetSPs(
        BattleRDataManager.Instance.m_ownSideCampId, RoleTypeEnum.MainViewRole)?.FirstOrDefault();

    public void SetActive(bool isActive)
    {
        if (isActive != this.isActive)
        {
            this.isActive = isActive;
            rootGO?.Active = isActive;
        }
    }

    public void Update()
    {
        if (isActive)
        {
            moveCtrlPanel.Update();
            skillCtrlPanel.Update();
        }
    }

    public void Destroy()
    {
        moveCtrlPanel.Destroy();
        skillCtrlPanel.Destroy();
    }
}

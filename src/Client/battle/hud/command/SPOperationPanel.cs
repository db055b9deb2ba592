/*
 * Builds the command panel from the UI reference on the root object and passes updates and
 * destruction on to it, with visibility set at two levels: ShowOrHide switches the whole root,
 * RefreshOperType only the command panel.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>UI for commanding ships. Hidden in battles where the player steers a single ship directly.</summary>
public sealed class SPOperationPanel
{
    private readonly SceneObject? m_rootGO;
    private readonly SPOperCommandPanel m_spOperCommandPanel;

    public SPOperationPanel(Transform? rootTran)
    {
        m_rootGO = rootTran?.Owner;
        m_spOperCommandPanel = new SPOperCommandPanel(
            m_rootGO?.GetComponent<UIReference>().Find<UIReference>("SPOperCommandUIRef"));
        RefreshOperType();
    }

    /// <summary>
    /// Without battle data the comparison is false and the panel stays hidden. Update doesn't check
    /// the type, so call this again after it changes.
    /// </summary>
    public void RefreshOperType() => m_spOperCommandPanel.SetActive(
        BattleRDataManager.Instance.m_battleRData?.m_spOperationType == SPOperationTypeEnum.Command);

    public void Update() => m_spOperCommandPanel.Update();

    public void ShowOrHide(bool isShow) => m_rootGO?.Active = isShow;

    public void Destroy() => m_spOperCommandPanel.Destroy();
}

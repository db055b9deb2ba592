using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>
/// Controller of device previews: small battles, set up by the game server, that show what a device does. Stores the device
/// and the panel's position, and starts and ends the battle together with the panel.
/// </summary>
public sealed class SkillPreviewCtrl : BaseCtrlSingleton<SkillPreviewCtrl>
{
    private int m_deiveId;

    /// <summary>True if the panel is an animated window of its own, false if it is embedded in another panel.</summary>
    public bool IsNeedAnim { get; private set; } = true;

    public Vector2 m_rootPos { get; private set; }

    public Vector3 m_rootScale { get; private set; } = Vector3.One;

    public Vector2 m_anchorMax { get; private set; }

    public Vector2 m_anchorMin { get; private set; }

    /// <summary>Id of the panel that contains the preview.</summary>
    public int m_parentPid { get; private set; }

    private static SkillPreviewPanel? Panel => UIManagerCS.Instance.GetPanel<SkillPreviewPanel>(PanelIdEnum.SkillPreview);

    public override void Init(params object?[] objects)
    {
        base.Init(objects);
        AddOrRemoveListeners(isAdd: true);
    }

    public void Open(int deviceId, SkillPreviewEnum skillPreviewEnum)
    {
        m_deiveId = deviceId;
        IsNeedAnim = skillPreviewEnum == SkillPreviewEnum.DeviceInfo;
        switch (skillPreviewEnum)
        {
            case SkillPreviewEnum.DeviceInfo:
                SetLayout(Vector2.Zero, 1f, new Vector2(0.5f), PanelIdEnum.DeviceInfo);
                break;
            case SkillPreviewEnum.FirstRecharge:
                SetLayout(new Vector2(-129, 144), 0.75f, new Vector2(1f, 0.5f), PanelIdEnum.Activity);
                break;
            case SkillPreviewEnum.Gift68:
                SetLayout(new Vector2(1350, 144), 0.75f, new Vector2(0f, 0.5f), PanelIdEnum.Activity);
                break;
        }

        UIManagerCS.Instance.Open(PanelIdEnum.SkillPreview, isAsync: true);
    }

    public void Close()
    {
        UIManagerBase.Instance.ClearLoadingRes((int)PanelIdEnum.SkillPreview); // the panel may still be loading
        if (UIManagerCS.Instance.IsOpen(PanelIdEnum.SkillPreview))
        {
            BattleManager.Instance.OpenDeviceShow(false);
            Panel?.Exit();
        }
    }

    /// <summary>Ends the preview battle when the panel is hidden.</summary>
    public void Hide()
    {
        // The player may have entered another battle meanwhile, which must not end.
        if (BattleRDataManager.Instance.GetS2CFightEnter() is { fightType: FightType.DeviceShow })
        {
            BattleManager.Instance.OpenDeviceShow(false);
            BattleLoadManager.Instance.EndBattleOnly();
        }
    }

    /// <summary>Requests the preview battle when the panel is open. It starts with the game server's reply.</summary>
    public void EnterBattle()
    {
        Hide();
        NetworkManager.Instance.SendMessage(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.DeviceShow, deviceId = m_deiveId });
    }

    public int GetDeviceId() => m_deiveId;

    public override void Destroy()
    {
        AddOrRemoveListeners(isAdd: false);
        base.Destroy();
    }

    private void SetLayout(Vector2 pos, float scale, Vector2 anchor, PanelIdEnum parentPanel)
    {
        (m_rootPos, m_rootScale, m_parentPid) = (pos, new Vector3(scale), (int)parentPanel);
        m_anchorMin = m_anchorMax = anchor;
    }

    private void AddOrRemoveListeners(bool isAdd) =>
        NetworkManager.Instance.Listen<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, OnFightEnter, isAdd);

    /// <summary>Starts the battle, unless the panel was closed before the reply arrived.</summary>
    private void OnFightEnter(S2CFightEnter message)
    {
        if (message.fightType == FightType.DeviceShow && Panel?.IsShow() == true)
        {
            BattleLoadManager.Instance.LoadBattle(message.roomId);
        }
        else
        {
            Hide();
        }
    }
}

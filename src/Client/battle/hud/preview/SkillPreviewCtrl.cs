using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>
/// Shows what a device does in a small battle that the game server makes up. Keeps which device it is and where it is
/// shown, and has the battle begin and end with the panel.
/// </summary>
public sealed class SkillPreviewCtrl : BaseCtrlSingleton<SkillPreviewCtrl>
{
    private int m_deiveId;

    /// <summary>Whether the panel is a window that comes and goes, and no part of another panel.</summary>
    public bool IsNeedAnim { get; private set; } = true;

    public Vector2 m_rootPos { get; private set; }

    public Vector3 m_rootScale { get; private set; } = Vector3.One;

    public Vector2 m_anchorMax { get; private set; }

    public Vector2 m_anchorMin { get; private set; }

    /// <summary>The panel that it lies on.</summary>
    public int m_parentPid { get; private set; }

    private static SkillPreviewPanel? Panel => UIManagerCS.Instance.GetPanel<SkillPreviewPanel>(PanelIdEnum.SkillPreview);

    public override void Init(params object?[] objects)
    {
        base.Init(objects);
        Listen(isAdd: true);
    }

    public void Open(int deviceId, SkillPreviewEnum skillPreviewEnum)
    {
        m_deiveId = deviceId;
        IsNeedAnim = skillPreviewEnum == SkillPreviewEnum.DeviceInfo;
        switch (skillPreviewEnum)
        {
            case SkillPreviewEnum.DeviceInfo:
                Place(Vector2.Zero, 1f, new Vector2(0.5f), PanelIdEnum.DeviceInfo);
                break;
            case SkillPreviewEnum.FirstRecharge:
                Place(new Vector2(-129, 144), 0.75f, new Vector2(1f, 0.5f), PanelIdEnum.Activity);
                break;
            case SkillPreviewEnum.Gift68:
                Place(new Vector2(1350, 144), 0.75f, new Vector2(0f, 0.5f), PanelIdEnum.Activity);
                break;
        }

        UIManagerCS.Instance.Open(PanelIdEnum.SkillPreview, isAsync: true);
    }

    public void Close()
    {
        UIManagerBase.Instance.ClearLoadingRes((int)PanelIdEnum.SkillPreview); // it may still be on its way
        if (UIManagerCS.Instance.IsOpen(PanelIdEnum.SkillPreview))
        {
            BattleManager.Instance.OpenDeviceShow(false);
            Panel?.Exit();
        }
    }

    /// <summary>The panel is out of sight.</summary>
    public void Hide()
    {
        // A battle that the player has gone into meanwhile is none of ours.
        if (BattleRDataManager.Instance.GetS2CFightEnter() is { fightType: FightType.DeviceShow })
        {
            BattleManager.Instance.OpenDeviceShow(false);
            BattleLoadManager.Instance.EndBattleOnly();
        }
    }

    /// <summary>The panel is there. The game server's answer begins the battle.</summary>
    public void EnterBattle()
    {
        Hide();
        NetworkManager.Instance.SendMessage(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.DeviceShow, deviceId = m_deiveId });
    }

    public int GetDeviceId() => m_deiveId;

    public override void Destroy()
    {
        Listen(isAdd: false);
        base.Destroy();
    }

    private void Place(Vector2 pos, float scale, Vector2 anchor, PanelIdEnum parent)
    {
        (m_rootPos, m_rootScale, m_parentPid) = (pos, new Vector3(scale), (int)parent);
        m_anchorMin = m_anchorMax = anchor;
    }

    private void Listen(bool isAdd) =>
        NetworkManager.Instance.Listen<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, OnFightEnter, isAdd);

    /// <summary>The panel may have gone before the answer came.</summary>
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

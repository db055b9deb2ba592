/*
 * Runs a device preview from opening to closing as a chain of callbacks. If the panel is already
 * visible, ShowPreview requests the battle at once; as a window of its own, it first plays the
 * opening animation, whose end makes the request through SkillPreviewCtrl. Once the battle has
 * loaded, PlayFadeTween starts the show together with a fade, and FadeTweenOver leads to the
 * camera picture being revealed a frame later. When the show ends, the fade runs back and a button
 * offers to start it again. The flag m_isShow gates the frame updates and tells OnDestroy whether
 * the battle must still be ended.
 */
using System.Numerics;
using FleetEngine;
using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// Panel with a small battle in which one device is used repeatedly. The battle camera draws to a texture, and the panel
/// shows health bars and damage numbers on top of it.
/// </summary>
[NativePanel(PanelIdEnum.SkillPreview, typeof(SkillPreviewCtrl))]
public sealed class SkillPreviewPanel : BasePanelSingleton<SkillPreviewPanel>
{
    private const string MainRoot = "MainRoot";
    private const float OpeningDelay = 0.2f;

    /// <summary>Off-screen position. The panel is hidden this way so that it keeps running.</summary>
    private static readonly Vector2 hiddenOffset = new(5000, 0);

    private readonly SkillPreviewCtrl? m_ctrl;
    private readonly UiRect? m_rootRT;
    private readonly UiRect? m_mainRoot;

    /// <summary>Opening and closing animation.</summary>
    private readonly UITweenGroupController? m_uiTGC;
    private readonly UITweenGroupController? m_bgFadeTGC;
    private readonly SceneObject? m_closeBtn;
    private readonly SceneObject? m_btnOnPlay;
    private readonly SceneObject? m_load;
    /// <summary>
    /// Active from the start of the opening animation until the battle has loaded.
    /// </summary>
    private readonly SceneObject? m_blockGO;
    private readonly SceneObject? hudRoot;
    private readonly RawImageCus? previewImage;
    private readonly SPHeadMsgPanel m_headMsgPanel;
    private readonly DamageMsgPanel m_damageMsgPanel;
    private readonly HUDFollowSPPanel m_hudFollowSPPanel;
    private readonly DevicePreviewHand launchHint;
    /// <summary>
    /// Changed only by ShowOrHide and OnDestroy, so it remains true during the closing animation,
    /// until HideAnimCB runs.
    /// </summary>
    private bool m_isShow;

    public SkillPreviewPanel(PanelContainer container)
        : base(container)
    {
        ConfigComponent.Instance?.LoadConfig(typeof(DeviceCategory));
        ConfigComponent.Instance?.LoadConfig(typeof(DeviceShowCategory));
        m_ctrl = UIControlManager.Instance.GetUICtrl(PanelIdEnum.SkillPreview) as SkillPreviewCtrl;
        m_rootRT = Find<UiRect>("Root");
        m_mainRoot = Find<UiRect>(MainRoot);
        m_uiTGC = container.RootTran.GetComponent<UITweenGroupController>();
        m_bgFadeTGC = Find<UITweenGroupController>("BgFade");
        m_closeBtn = UIReference?.GetSceneObject("Background");
        m_btnOnPlay = UIReference?.GetSceneObject("BtnOn");
        m_load = UIReference?.GetSceneObject("LoadText");
        m_blockGO = UIReference?.GetSceneObject("Block");
        previewImage = Find<RawImageCus>("PreviewImage");
        hudRoot = Find<UiRect>("HUDFollowSP")?.Owner;
        m_headMsgPanel = new SPHeadMsgPanel(Find<UiRect>("HeadMsg")?.Transform);
        m_damageMsgPanel = new DamageMsgPanel(Find<UiRect>("DamageMsg")?.Transform);
        m_hudFollowSPPanel = new HUDFollowSPPanel(hudRoot?.Transform, BattleMathf.GetPreviewNumberPosition);
        launchHint = new DevicePreviewHand(UIReference);
        OnClick("Background", BtnClose);
        OnClick("BtnOn", ShowBegin);
        m_bgFadeTGC?.onFinishCallback += FadeTweenOver;
    }

    private bool IsNeedAnim => m_ctrl?.IsNeedAnim == true;

    public void ShowOrHide(bool isShow)
    {
        m_isShow = isShow;
        m_rootRT?.AnchoredPosition = isShow ? Vector2.Zero : hiddenOffset;
    }

    public void ShowBegin()
    {
        PlayFadeTween(true);
        m_btnOnPlay?.Active = false;
    }

    public void ShowEnd()
    {
        PlayFadeTween(false);
        m_btnOnPlay?.Active = true;
    }

    protected override void AddListener(bool isAdd)
    {
        BattleEvents.DeviceShowLoaded.Listen(OnDeviceShowLoadFinish, isAdd);
        BattleEvents.DeviceShowEnded.Listen(ShowEnd, isAdd);
        BattleEvents.DeviceShowHideRequested.Listen(HidePlayTween, isAdd);
    }

    protected override void OnInit()
    {
        m_load?.Active = false;
        if (UIManagerBase.Instance.GetPanelCtrl(m_ctrl?.m_parentPid ?? 0) is { } parent)
        {
            // One above the panel that contains the preview, so that the preview is drawn over it.
            m_panelContainer.SortingOrder = parent.SortingOrder + 1;
        }

        ShowPreview();
    }

    /// <summary>Switches to another device, even while a preview is running.</summary>
    protected override void OnReOpen()
    {
        base.OnReOpen();
        ShowPreview();
    }

    protected override void OnUpdate()
    {
        // A hidden panel is only moved off-screen and still gets updates, so the flag has to stop
        // the work here.
        if (m_isShow && BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            m_headMsgPanel.Update();
            m_damageMsgPanel.Update();
            m_hudFollowSPPanel.Update();
        }
    }

    protected override void OnDestroy()
    {
        // After a closing animation, HideAnimCB has already cleared the flag and ended the battle,
        // so this runs only if that step was skipped.
        if (m_isShow)
        {
            m_ctrl?.Hide(); // closed without an animation
        }

        m_isShow = false;
        m_bgFadeTGC?.onFinishCallback -= FadeTweenOver;
        m_headMsgPanel.Destroy();
        m_damageMsgPanel.Destroy();
        m_hudFollowSPPanel.Destroy();
        launchHint.Destroy();
        UIControlManager.Instance.ClearCtrl(PanelIdEnum.SkillPreview);
    }

    /// <summary>
    /// ShowPreview decides itself whether an animation plays, as an embedded preview has none.
    /// </summary>
    protected override bool IsPlayAnimWhenOpen() => false;

    protected override void ShowAnimCB()
    {
        base.ShowAnimCB();
        m_load?.Active = true;
    }

    protected override void HideAnimCB()
    {
        base.HideAnimCB();
        ClearBattle();
        ShowOrHide(false);
        m_ctrl?.Hide();
    }

    protected override void OnTweenGroupFinished(bool isForward)
    {
        // The battle is requested only after the window has fully opened. The end of the closing
        // animation also arrives here, with false, and must not request one.
        if (isForward)
        {
            m_ctrl?.EnterBattle();
        }
    }

    /// <summary>Handles a click outside the window. Scripts decide whether to close it.</summary>
    private static void BtnClose() => CSharpCallLuaPort.Instance.TriggerEvent(EventIdDefine.DeviceInfo_Tween);

    private void HidePlayTween(int panelId) => PlayRootTween(false);

    private void ShowPreview()
    {
        launchHint.Init(m_ctrl?.GetDeviceId() ?? 0);
        previewImage?.Color = Color.Black; // hide the image of the previous device
        // Stays hidden until SetCamera reveals the picture, so that nothing floats above a black
        // image.
        hudRoot?.Active = false;
        m_btnOnPlay?.Active = false;
        m_closeBtn?.Active = IsNeedAnim;
        ShowOrHide(true);
        // Already visible, for example when switching from one device to another: no opening
        // animation will finish and request the battle, so it is done here. EnterBattle ends a
        // running preview first.
        if (m_panelContainer.UIState == UIState.Show)
        {
            ClearBattle();
            ApplyLayout();
            m_load?.Active = true;
            m_ctrl?.EnterBattle();
        }
        else if (IsNeedAnim)
        {
            PlayRootTween(true);
        }
        else
        {
            m_panelContainer.UIState = UIState.None; // skips the animation, also if a window was closed before
            m_uiTGC?.InitTo();
            ShowAnimCB();
            ApplyLayout();
        }
    }

    /// <summary>Removes all elements of the previous battle, so that they don't appear in the next one.</summary>
    private void ClearBattle()
    {
        // Destroys the elements because their ships belong to the old battle, whereas
        // PlayFadeTween only resets them to repeat the show in the same battle.
        m_headMsgPanel.RootHideReset();
        m_damageMsgPanel.Clear();
        launchHint.StopAnimation();
    }

    /// <summary>
    /// Places the panel as the controller chose in Open. Gift68, for example, gives an offset of
    /// (1350, 144) from the anchor (0, 0.5) at a scale of 0.75.
    /// </summary>
    private void ApplyLayout()
    {
        if (m_ctrl is not null && m_mainRoot is not null)
        {
            (m_mainRoot.AnchorMax, m_mainRoot.AnchorMin) = (m_ctrl.m_anchorMax, m_ctrl.m_anchorMin);
            m_mainRoot.AnchoredPosition = m_ctrl.m_rootPos;
            m_mainRoot.Transform.LocalScale = m_ctrl.m_rootScale;
        }
    }

    private void PlayRootTween(bool isForward)
    {
        if (!IsNeedAnim)
        {
            return;
        }

        // Both directions share one tween group, so the delay is set each time: 0.2 for opening, 0
        // for closing. Otherwise closing would inherit the delay of the opening.
        m_uiTGC?.SetDelayDuration(MainRoot, 0, isForward ? OpeningDelay : 0f);
        if (isForward)
        {
            ShowAnim();
            m_blockGO?.Active = true;
        }
        else
        {
            // Takes the background away first, so that further clicks on it can't raise the
            // closing event again during the animation.
            m_closeBtn?.Active = false;
            HideAnim();
        }
    }

    private void OnDeviceShowLoadFinish()
    {
        // The picture is assigned while tinted black and stays so until SetCamera turns it white.
        // Without a picture, the show and the fade still start.
        if (previewImage is not null && BattleCameraManager.Instance.Picture is { } picture)
        {
            (previewImage.Color, previewImage.Picture) = (Color.Black, picture);
        }

        PlayFadeTween(true);
        m_blockGO?.Active = false;
    }

    /// <summary>
    /// Forward serves both the first show after loading and each repeat by button. Backward only
    /// fades; the battle stays loaded so that it can be repeated.
    /// </summary>
    private void PlayFadeTween(bool isForward)
    {
        if (isForward)
        {
            m_headMsgPanel.Reset();
            BattleManager.Instance.PlayDeviceShow();
            launchHint.ShowButton();
            m_bgFadeTGC?.InitFrom(); // the last preview may have been interrupted
            m_bgFadeTGC?.PlayForward();
        }
        else
        {
            m_bgFadeTGC?.PlayRevert();
        }
    }

    private void FadeTweenOver(bool isForward)
    {
        if (isForward)
        {
            // Not awaited: the hint animation starts in this frame, while the picture appears in
            // the next.
            _ = SetCamera();
            launchHint.StartAnimation();
        }
    }

    /// <summary>Waits a frame before showing the image, as the camera has not rendered the new battle yet.</summary>
    private async OrvTask SetCamera()
    {
        await TimerComponent.Instance!.WaitFrameAsync();
        // The panel may have been destroyed or replaced during the awaited frame, and its elements
        // must then not be touched.
        if (Instance == this)
        {
            m_load?.Active = false;
            hudRoot?.Active = true;
            previewImage?.Color = Color.White;
        }
    }
}

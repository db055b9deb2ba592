/*
 * Takes message boxes from the queue in TopPopupManager and shows them one at a time. OnInit shows
 * the first box. A click runs the button's action and plays the tween backwards, and only the end
 * of that backward tween fetches the next box or, if the queue is empty, exits the panel.
 * currentPopup links these steps: it is set while a box accepts an answer and null while it
 * closes.
 */
namespace FleetClient;

/// <summary>Shows queued message boxes one after another and closes itself after the last one.</summary>
[NativePanel(PanelIdEnum.TopPopupPanel)]
public sealed class TopPopupPanel : BasePanelSingleton<TopPopupPanel>
{
    private const string DefaultTitle = "提<size=90>示</size>";
    private const int CancelTextId = 102101;
    private const int OkTextId = 102102;

    private readonly UITweenGroupController? tweenGroup;
    private readonly TextCus? titleText;
    private readonly TextCus? contentText;
    private readonly ButtonCus? buttonCancel;
    private readonly ButtonCus? buttonOk;
    private readonly TextCus? buttonCancelText;
    private readonly TextCus? buttonOkText;

    /// <summary>The message box that waits for an answer. Null after a button was clicked.</summary>
    private TopPopupInfo? currentPopup;

    public TopPopupPanel(PanelContainer container)
        : base(container)
    {
        tweenGroup = Find<UITweenGroupController>("TweenGroup");
        titleText = Find<TextCus>("TitleText");
        contentText = Find<TextCus>("ContentText");
        buttonCancel = Find<ButtonCus>("BtnCancle");
        buttonOk = Find<ButtonCus>("BtnOk");
        buttonCancelText = Find<TextCus>("BtnCancleText");
        buttonOkText = Find<TextCus>("BtnOkText");
        OnClick("BtnCancle", () => CloseWithAction(currentPopup?.m_actionButtonCancle));
        OnClick("BtnOk", () => CloseWithAction(currentPopup?.m_actionButtonOk));
    }

    protected override void OnInit() => TryShow();

    /// <summary>
    /// Unsubscribes first in either case, so repeated calls with true still leave a single
    /// subscription.
    /// </summary>
    protected override void AddListener(bool isAdd)
    {
        tweenGroup?.onFinishCallback -= OnTweenGroupFinishedCB;
        if (isAdd)
        {
            tweenGroup?.onFinishCallback += OnTweenGroupFinishedCB;
        }
    }

    protected override void OnMaskClickCallback()
    {
    }

    protected override void OnDestroy() => currentPopup = null;

    private void TryShow()
    {
        if (TopPopupManager.Instance.GetNextTopPopupInfo() is { } info)
        {
            ShowTips(info);
        }
        else
        {
            Exit();
        }
    }

    private void ShowTips(TopPopupInfo info)
    {
        currentPopup = info;
        titleText?.Text = Sentences.Translate(string.IsNullOrEmpty(info.m_titleText) ? DefaultTitle : info.m_titleText);
        contentText?.Text = Sentences.Translate(info.m_contentText);

        var canCancel = info.m_actionButtonCancle is not null;
        UIUtil.SetGoActive(buttonCancel?.Owner, canCancel);
        // Keeps at least one button visible: without any action only OK appears, with only a
        // cancel action only Cancel, and with both actions both.
        UIUtil.SetGoActive(buttonOk?.Owner, !canCancel || info.m_actionButtonOk is not null);
        // Only null selects the default label; an empty string is shown as it is, unlike an empty
        // title.
        buttonCancelText?.Text = Sentences.Translate(info.m_buttonCancleText ?? LanguageManager.Instance.GetText(CancelTextId));
        buttonOkText?.Text = Sentences.Translate(info.m_buttonOkText ?? LanguageManager.Instance.GetText(OkTextId));
        tweenGroup?.PlayForward();
    }

    /// <summary>
    /// Closes a message box and runs the action of the clicked button. Further clicks during the closing animation are
    /// ignored.
    /// </summary>
    private void CloseWithAction(Action? action)
    {
        if (currentPopup is null)
        {
            return;
        }

        // Cleared before the action runs, so that a second click finds null and can't run an
        // action again.
        currentPopup = null;
        try
        {
            action?.Invoke();
        }
        finally
        {
            // Runs even if the action throws, because the queue advances only when this backward
            // tween finishes.
            tweenGroup?.PlayRevert();
        }
    }

    private void OnTweenGroupFinishedCB(bool isForward)
    {
        // The forward tween ends when a box has just appeared, which must not fetch the next one.
        if (!isForward)
        {
            TryShow();
        }
    }
}

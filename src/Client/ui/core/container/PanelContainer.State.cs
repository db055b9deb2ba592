using FleetEngine;
using static FleetClient.UIState;

namespace FleetClient;

// The panel's way between hidden and shown.
public sealed partial class PanelContainer
{
    private CanvasGroup? canvasGroup;

    /// <summary>
    /// Where the panel stands. Setting one of the ways starts a transition; the owner sets the end when it is told that
    /// it has ended. Every change is announced with <see cref="PanelEvents.StateChanged"/>.
    /// </summary>
    public UIState UIState
    {
        get;
        set
        {
            if (field != value)
            {
                var before = field;
                field = value;
                ChangeUIState(value, before);
            }
        }
    }

    public bool IsUIState(UIState state) => UIState == state;

    public bool IsHasTopRootTween() => topRoot is not null;

    /// <summary>Tells the panel that it is the one on top again.</summary>
    public void BackTopView()
    {
        if (UIState == Show)
        {
            topRoot?.ComeBack();
        }

        OnBackTopView?.Invoke();
    }

    /// <summary>Follows a panel further up that steps aside or comes back.</summary>
    public void UpdateTopRootTweenPlayState()
    {
        if (UIState == Show)
        {
            topRoot?.Follow();
        }
    }

    private void ChangeUIState(UIState state, UIState before)
    {
        if (state is ShowAnim or HideAnim)
        {
            if (transition.IsInstant)
            {
                // The end state is set, and announced, within the completion: the way there has to come first.
                AnnounceState(state);
                OnLogicAnimCompleted?.Invoke(state == ShowAnim);
                OnTweenGroupFinished?.Invoke(state == ShowAnim);
                return;
            }

            transition.Play(isForward: state == ShowAnim);
        }
        else if (state == Show && before == None)
        {
            ShowAtOnce();
        }

        AnnounceState(state);
    }

    /// <summary>Ends a way whose owner is gone, which would keep the next owner from beginning one.</summary>
    private void BreakOff()
    {
        if (UIState is ShowAnim or HideAnim)
        {
            transition.Stop();
            UIState = Hide;
        }
    }

    private void ShowAtOnce()
    {
        if (canvasGroup is not null)
        {
            canvasGroup.Alpha = 1f;
        }

        OnLogicAnimCompleted?.Invoke(true);
        if (tweens is not null)
        {
            topRoot?.Prepare(isForward: true);
            tweens.InitTo();
        }

        OnTweenGroupFinished?.Invoke(true);
    }

    private void AnnounceState(UIState state) => PanelEvents.StateChanged.Raise(PanelId, state);

    /// <summary>Panels that fade begin unseen.</summary>
    private CanvasGroup? AddCanvasGroup()
    {
        if (NeedAlphaAnim == 1)
        {
            canvasGroup = root.GetOrAddComponent<CanvasGroup>();
            canvasGroup.Alpha = 0f;
        }

        return canvasGroup;
    }
}

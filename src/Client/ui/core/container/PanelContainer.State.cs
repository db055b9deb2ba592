using FleetEngine;
using static FleetClient.UIState;

namespace FleetClient;

// Transitions between hidden and shown.
public sealed partial class PanelContainer
{
    private CanvasGroup? canvasGroup;

    /// <summary>
    /// Current state. Setting ShowAnim or HideAnim starts a transition; when it ends, the owner must set the final state.
    /// Every change raises <see cref="PanelEvents.StateChanged"/>.
    /// </summary>
    public UIState UIState
    {
        get;
        set
        {
            if (field != value)
            {
                var previousState = field;
                field = value;
                ChangeUIState(value, previousState);
            }
        }
    }

    public bool IsUIState(UIState state) => UIState == state;

    public bool IsHasTopRootTween() => topRootTween is not null;

    /// <summary>Notifies the panel that it has become the topmost one again.</summary>
    public void BackTopView()
    {
        if (UIState == Show)
        {
            topRootTween?.Show();
        }

        OnBackTopView?.Invoke();
    }

    /// <summary>Updates this panel when the top part of a panel above has moved in or out.</summary>
    public void UpdateTopRootTweenPlayState()
    {
        if (UIState == Show)
        {
            topRootTween?.UpdateDirection();
        }
    }

    private void ChangeUIState(UIState state, UIState previousState)
    {
        // A hidden panel stays open and is only transparent, so its buttons would still work.
        canvasGroup?.BlocksRaycasts = state != Hide;
        if (state is ShowAnim or HideAnim)
        {
            if (transition.IsInstant)
            {
                // The callback sets and announces the final state, so the transition state must be announced first.
                AnnounceState(state);
                OnLogicAnimCompleted?.Invoke(state == ShowAnim);
                OnTweenGroupFinished?.Invoke(state == ShowAnim);
                return;
            }

            transition.Play(isForward: state == ShowAnim);
        }
        else if (state == Show && previousState == None)
        {
            ShowImmediately();
        }

        AnnounceState(state);
    }

    /// <summary>
    /// Ends the running transition when the panel is closed. Otherwise the cached panel would stay in the transition state,
    /// and couldn't start the same transition again when it is reopened.
    /// </summary>
    private void EndTransition()
    {
        if (UIState is ShowAnim or HideAnim)
        {
            transition.Stop();
            UIState = Hide;
        }
    }

    private void ShowImmediately()
    {
        if (canvasGroup is not null)
        {
            canvasGroup.Alpha = 1f;
        }

        OnLogicAnimCompleted?.Invoke(true);
        if (tweens is not null)
        {
            topRootTween?.Prepare(isForward: true);
            tweens.InitTo();
        }

        OnTweenGroupFinished?.Invoke(true);
    }

    private void AnnounceState(UIState state) => PanelEvents.StateChanged.Raise(PanelId, state);

    /// <summary>
    /// Adds the component that controls the panel's opacity, if the panel has a fade animation. Such panels start out
    /// transparent.
    /// </summary>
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

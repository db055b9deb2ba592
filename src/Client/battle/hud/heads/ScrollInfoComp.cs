/*
 * Fades a translated message in and out when HeadMessageAdded names this ship. Two placements
 * share the class, and isInHeadMsg decides which of them takes a message, by whether the ship is
 * on screen. The tween is built on the first message and replayed for later ones, until Destroy
 * kills it.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Short message of a ship. Shown above the ship if it is on screen, otherwise at its entry in the row of ships.
/// </summary>
public sealed class ScrollInfoComp
{
    private const float FadeTime = 1.5f;
    /// <summary>
    /// Alpha below this counts as invisible, and the root is switched off.
    /// </summary>
    private const float Nothing = 0.001f;

    private readonly Spaceship ownerSP;
    private readonly bool isInHeadMsg;
    private readonly SceneObject? root;
    private readonly CanvasGroup? canvasGroup;
    private readonly TextCus? textContent;
    private Tween? fadeTween;

    public ScrollInfoComp(Spaceship ownerSP, UiRect? rootTran, bool inHeadMsg)
    {
        (this.ownerSP, isInHeadMsg, root) = (ownerSP, inHeadMsg, rootTran?.Owner);
        canvasGroup = root?.GetOrAddComponent<CanvasGroup>();
        textContent = rootTran?.Transform.Find("ImgBg/TextContent")?.GetComponent<TextCus>();
        BattleEvents.HeadMessageAdded.Listen(OnAddHeadMsgScrollInfo);
        SetAlpha(0);
    }

    /// <summary>Shows a message and replaces the previous one.</summary>
    public void OnAddHeadMsgScrollInfo(int entityId, string msg)
    {
        if (canvasGroup is null || entityId != ownerSP.EntityId || !IsShowInfo())
        {
            return;
        }

        textContent?.Text = Sentences.Translate(msg);
        // SetAlpha(0) deactivates the root, so the activation has to follow it.
        SetAlpha(0);
        root?.Active = true;
        // Rises for 1.5 s, then falls for 1.5 s. With InCubic, alpha is still 1 - 0.5³ = 0.875
        // halfway through the fall.
        fadeTween ??= new Sequence()
            .Append(canvasGroup.FadeTo(1, FadeTime))
            .Append(canvasGroup.FadeTo(0, FadeTime).SetEase(Ease.InCubic)) // readable for most of the time
            .AppendCallback(() => SetAlpha(0)).SetOwner(canvasGroup).Keep();
        fadeTween.Replay();
    }

    public bool IsShowInfo()
    {
        var point = BattleMathf.WorldToScreenPoint(ownerSP.Position);
        // Off screen, Contains gives false, which matches only an instance with isInHeadMsg false.
        return ScreenManager.Instance.Contains(new Vector2(point.X, point.Y)) == isInHeadMsg;
    }

    public void SetAlpha(float alpha)
    {
        canvasGroup?.Alpha = alpha;
        if (alpha < Nothing)
        {
            root?.Active = false;
        }
    }

    public void Destroy()
    {
        BattleEvents.HeadMessageAdded.Listen(OnAddHeadMsgScrollInfo, isAdd: false);
        fadeTween?.Kill();
    }
}

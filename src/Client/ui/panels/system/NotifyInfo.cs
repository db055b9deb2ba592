using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Toast message: a text that appears for a moment. Reused after it has disappeared.</summary>
internal sealed class NotifyInfo
{
    /// <summary>Size difference between the background and the text.</summary>
    private static readonly Vector2 backgroundMargin = new(40f, 22f);

    private const float FadeSeconds = 0.2f;

    private readonly CanvasGroup canvasGroup;
    private readonly TextMeshText? txtContent;
    private readonly UiRect? rectRoot;

    public NotifyInfo(SceneObject tipObj)
    {
        this.tipObj = tipObj;
        canvasGroup = tipObj.GetOrAddComponent<CanvasGroup>();
        var widgets = tipObj.GetComponent<UIReference>();
        txtContent = widgets?.GetComponentByName("TextNotify") as TextMeshText;
        rectRoot = widgets?.GetComponentByName("RootRT") as UiRect;
    }

    public SceneObject tipObj { get; }

    /// <summary>Shows a text and fits the background to it.</summary>
    public void Show(string text)
    {
        tipObj.Active = true;
        if (txtContent is not null)
        {
            txtContent.Text = text;
            rectRoot?.SetSize(new Vector2(txtContent.PreferredWidth, txtContent.PreferredHeight) + backgroundMargin);
        }
    }

    /// <summary>Fades out the toast, then passes it to <paramref name="onHidden"/>.</summary>
    public void Hide(Action<NotifyInfo> onHidden) =>
        canvasGroup.FadeTo(0f, FadeSeconds).SetClock(TweenClock.Real).OnComplete(() =>
        {
            Reset();
            onHidden(this);
        });

    private void Reset()
    {
        UIUtil.SetGoActive(tipObj, false);
        canvasGroup.Alpha = 1f;
        txtContent?.Text = "";
    }
}

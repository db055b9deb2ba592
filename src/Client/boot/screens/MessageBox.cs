using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Modal message box with one or two buttons. Only the newest open box is visible. Yield it in a coroutine to wait until it
/// is closed. Main thread only.
/// </summary>
public sealed partial class MessageBox : IWait
{
    private const string DefaultTitle = "<size=105>提</size>示";

    private readonly Label titleLabel;
    private readonly Label contentLabel;
    private readonly Label okLabel;
    private readonly Label cancelLabel;
    private readonly SceneObject cancelButton;
    private Action<bool>? onClosed;

    /// <inheritdoc cref="Show"/>
    public MessageBox(string title, string content, Action<bool>? completed, string ok, string no)
    {
        Visible = true;
        this.onClosed = completed;
        gameObject = Create();
        (this.titleLabel, this.contentLabel) = (Find<Label>("Title"), Find<Label>("TextMsg"));
        (okLabel, cancelLabel) = (Find<Label>("txtBtnRight"), Find<Label>("txtBtnLeft"));
        var leftButton = Find<Button>("BtnLeft");
        cancelButton = leftButton.Owner;
        Find<Button>("BtnRight").Clicked += OnClickOk;
        leftButton.Clicked += OnClickNo;
        Init(title, content, ok, no);
    }

    /// <summary>Answer with which the box was last closed: true for the right button.</summary>
    public bool ok { get; private set; }

    /// <summary>True while the box is open, even if a newer one covers it.</summary>
    public bool Visible { get; private set; }

    public SceneObject gameObject { get; }

    bool IWait.KeepWaiting() => Visible;

    /// <summary>Fills in the texts and shows the box on top of all others.</summary>
    public void Init(string title, string content, string okText, string cancelText)
    {
        this.titleLabel.Text = Sentences.Translate(title.Length > 0 ? title : DefaultTitle);
        SetContent(content);
        okLabel.Text = Sentences.Translate(okText);
        cancelLabel.Text = Sentences.Translate(cancelText);
        cancelButton.Active = cancelText.Length > 0;
        Visible = true;
        gameObject.Transform.SetAsLastSibling();
        openBoxes.Add(this);
        ShowOnlyNewest();
    }

    /// <summary>Sets the message. A backslash followed by "n" is converted to a line break.</summary>
    public void SetContent(string text) => contentLabel.Text = Sentences.Translate(text).Replace("\\n", "\n");

    public void OnClickOk() => HandleEvent(true);

    public void OnClickNo() => HandleEvent(false);

    /// <summary>Closes the box and calls the callback, which may reuse the box.</summary>
    public void HandleEvent(bool isOk)
    {
        var callback = onClosed;
        onClosed = null;
        ok = isOk;
        Close();
        callback?.Invoke(isOk);
    }

    /// <summary>Closes the box without calling the callback. Has no effect if it is already closed.</summary>
    public void Close()
    {
        Hide();
        if (openBoxes.Remove(this))
        {
            closedBoxes.Add(this);
            ShowOnlyNewest();
        }
    }

    public void Hide()
    {
        gameObject.Active = false;
        Visible = false;
    }

    public void Destroy()
    {
        Visible = false;
        EngineObject.DestroyNow(gameObject);
        templateAsset?.Release();
        templateAsset = null;
    }

    private T Find<T>(string name)
        where T : Component =>
        gameObject.Transform.FindRecursive(name)?.GetComponent<T>()
        ?? throw new InvalidDataException($"The message box has no {typeof(T).Name} '{name}'.");

    private static void AttachFullScreen(SceneObject boxObject, Transform parent)
    {
        boxObject.Layer = Define.LayerIntUI;
        boxObject.Transform.SetParentAndReset(parent);
        var boxRect = UiRect.Of(boxObject);
        boxRect.SetAnchors(Vector2.Zero, Vector2.One);
        (boxRect.OffsetMin, boxRect.OffsetMax) = (Vector2.Zero, Vector2.Zero);
    }
}

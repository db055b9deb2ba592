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

    private readonly Label title;
    private readonly Label content;
    private readonly Label textOk;
    private readonly Label textNo;
    private readonly SceneObject btnCancel;
    private Action<bool>? completed;

    /// <inheritdoc cref="Show"/>
    public MessageBox(string title, string content, Action<bool>? completed, string ok, string no)
    {
        Visible = true;
        this.completed = completed;
        gameObject = Create();
        (this.title, this.content) = (Find<Label>("Title"), Find<Label>("TextMsg"));
        (textOk, textNo) = (Find<Label>("txtBtnRight"), Find<Label>("txtBtnLeft"));
        var cancel = Find<Button>("BtnLeft");
        btnCancel = cancel.Owner;
        Find<Button>("BtnRight").Clicked += OnClickOk;
        cancel.Clicked += OnClickNo;
        Init(title, content, ok, no);
    }

    /// <summary>Answer with which the box was last closed: true for the right button.</summary>
    public bool ok { get; private set; }

    /// <summary>True while the box is open, even if a newer one covers it.</summary>
    public bool Visible { get; private set; }

    public SceneObject gameObject { get; }

    bool IWait.KeepWaiting() => Visible;

    /// <summary>Fills in the texts and shows the box on top of all others.</summary>
    public void Init(string title, string content, string ok, string no)
    {
        this.title.Text = Sentences.Translate(title.Length > 0 ? title : DefaultTitle);
        SetContent(content);
        textOk.Text = Sentences.Translate(ok);
        textNo.Text = Sentences.Translate(no);
        btnCancel.Active = no.Length > 0;
        Visible = true;
        gameObject.Transform.SetAsLastSibling();
        showed.Add(this);
        RefreshVisibility();
    }

    /// <summary>Sets the message. A backslash followed by "n" is converted to a line break.</summary>
    public void SetContent(string value) => content.Text = Sentences.Translate(value).Replace("\\n", "\n");

    public void OnClickOk() => HandleEvent(true);

    public void OnClickNo() => HandleEvent(false);

    /// <summary>Closes the box and calls the callback, which may reuse the box.</summary>
    public void HandleEvent(bool isOk)
    {
        var told = completed;
        completed = null;
        ok = isOk;
        Close();
        told?.Invoke(isOk);
    }

    /// <summary>Closes the box without calling the callback. Has no effect if it is already closed.</summary>
    public void Close()
    {
        Hide();
        if (showed.Remove(this))
        {
            hidden.Add(this);
            RefreshVisibility();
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
        template?.Release();
        template = null;
    }

    private T Find<T>(string name)
        where T : Component =>
        gameObject.Transform.FindRecursive(name)?.GetComponent<T>()
        ?? throw new InvalidDataException($"The message box has no {typeof(T).Name} '{name}'.");

    private static void Fill(SceneObject box, Transform parent)
    {
        box.Layer = Define.LayerIntUI;
        box.Transform.SetParentAndReset(parent);
        var rect = UiRect.Of(box);
        rect.SetAnchors(Vector2.Zero, Vector2.One);
        (rect.OffsetMin, rect.OffsetMax) = (Vector2.Zero, Vector2.Zero);
    }
}

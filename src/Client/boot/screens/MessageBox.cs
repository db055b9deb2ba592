using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Tells or asks the player something over all else. Of several open boxes the newest is to be seen. A routine that
/// yields a box goes on when it is closed. Main thread.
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

    /// <summary>The last answer: true for the right button.</summary>
    public bool ok { get; private set; }

    /// <summary>From the moment it is shown until it is closed, even if a newer one covers it.</summary>
    public bool Visible { get; private set; }

    public SceneObject gameObject { get; }

    bool IWait.Advance() => Visible;

    /// <summary>Fills in the box and puts it in front of all others.</summary>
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

    /// <summary>A backslash with an n behind it begins a new line.</summary>
    public void SetContent(string value) => content.Text = Sentences.Translate(value).Replace("\\n", "\n");

    public void OnClickOk() => HandleEvent(true);

    public void OnClickNo() => HandleEvent(false);

    /// <summary>
    /// Answers and closes the box. It can be shown again from then on, even by whoever hears the answer.
    /// </summary>
    public void HandleEvent(bool isOk)
    {
        var told = completed;
        completed = null;
        ok = isOk;
        Close();
        told?.Invoke(isOk);
    }

    /// <summary>Closes the box without an answer; one that is closed stays so.</summary>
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
        gameObject.Transform.FindDeep(name)?.GetComponent<T>()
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

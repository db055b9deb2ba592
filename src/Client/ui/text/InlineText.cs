using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using FleetClient;
using FleetEngine;

namespace CustomText;

/// <summary>
/// A text with small pictures, <c>[0#smile]</c>, and links, <c>[-1#Replaylink={5,77}]</c>. Pictures need an
/// <see cref="InlineManager"/> further up; what it doesn't know stays as typed. Spaces end
/// lines only where a word would be cut.
/// </summary>
[Scripted]
public partial class InlineText : Label, IPointerClickHandler
{
    private const char no_breaking_space = '\u00A0';

    /// <summary>As assigned, with its marks. Copies begin with it, not with what was made of it.</summary>
    [Authored]
    private string _text = "";

    private InlineManager? inlineManager;

    /// <summary>Players have typed it: their marks count, but no tags such as "&lt;size=999>".</summary>
    [Authored]
    public bool IsTyped { get; set; }

    /// <summary>Told of a clicked link: "link=" and all behind it.</summary>
    public Action<string>? OnHrefClick { get; set; }

    /// <summary>The text has pictures, and they are in view where it wraps or is cut.</summary>
    public bool IsFirstLineEmoji { get; private set; }

    /// <summary>Reads what is drawn: the marks are replaced by tags.</summary>
    [AllowNull]
    public override string Text
    {
        get => base.Text;
        set
        {
            value ??= "";
            if (value != _text || value.Length == 0)
            {
                value = value.Replace(' ', no_breaking_space);
                Show(value);
            }

            _text = value;
            IsRaycastTarget = HasLinks;
        }
    }

    public override void Write(ref DefaultInterpolatedStringHandler written) => Text = written.ToStringAndClear();

    /// <inheritdoc cref="Text"/>
    [AllowNull]
    public string text
    {
        get => Text;
        set => Text = value;
    }

    public InlineManager? InlineManager
    {
        get
        {
            if (!Exists(inlineManager))
            {
                inlineManager = Transform.Parent?.Owner.GetComponentInParent<InlineManager>(includeInactive: true);
                inlineManager?.Initialize();
            }

            return inlineManager;
        }
    }

    protected string OriginalText => _text;

    /// <summary>Nothing: scripts call it on texts that go back to a pool.</summary>
    public virtual void ResetSelf()
    {
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!UiRect.TryGetLocalPoint(pointer.Position, pointer.PressCamera, out var point))
        {
            return;
        }

        for (var i = 0; i < links.Count; i++)
        {
            if (links[i].Boxes.Exists(box => box.Contains(point)))
            {
                OnHrefClick?.Invoke(links[i].HrefValue);
                return;
            }
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        IsRich = true;
        UpdateDrawSprite(visable: true);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        UpdateDrawSprite(visable: false);
        IsFirstLineEmoji = false;
    }

    /// <summary>Only now is it sure to stand below its manager.</summary>
    protected override void OnStarted()
    {
        base.OnStarted();
        Show(_text);
        IsRaycastTarget = HasLinks;
    }

    protected override void OnDestroyed()
    {
        pictures.Clear();
        UpdateDrawSprite(visable: false);
        base.OnDestroyed();
    }

    private void Show(string value)
    {
        base.Text = GetOutputText(IsTyped ? value.Replace('<', PlainLess) : value);
        // Other links may have the same words.
        Changed();
    }
}

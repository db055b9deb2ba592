using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using FleetClient;
using FleetEngine;

namespace CustomText;

/// <summary>
/// Label with inline images, <c>[0#smile]</c>, and links, <c>[-1#Replaylink={5,77}]</c>. Images need an
/// <see cref="InlineManager"/> on a parent object; unknown ones remain as plain text. Lines break at spaces only if a
/// word would be cut otherwise.
/// </summary>
[Scripted]
public partial class InlineText : Label, IPointerClickHandler
{
    private const char no_breaking_space = '\u00A0';

    /// <summary>The original text with its marks, so that copies of the object don't process it twice.</summary>
    [Authored]
    private string _text = "";

    private InlineManager? inlineManager;

    /// <summary>
    /// True if the text was entered by a player: marks are processed, but tags such as "&lt;size=999>" aren't.
    /// </summary>
    [Authored]
    public bool IsTyped { get; set; }

    /// <summary>Called with the value of a clicked link: "link=" and everything after it.</summary>
    public Action<string>? OnHrefClick { get; set; }

    /// <summary>True if the text wraps or is cut, and its images are still visible.</summary>
    public bool IsFirstLineEmoji { get; private set; }

    /// <summary>Displayed text. Reading it returns the processed text, in which marks have been replaced by tags.</summary>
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

    /// <summary>Does nothing; kept as part of the script API.</summary>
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
        UpdateDrawSprite(isVisible: true);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        UpdateDrawSprite(isVisible: false);
        IsFirstLineEmoji = false;
    }

    /// <summary>
    /// Processes the text again when the object starts, because the parent with the manager may not have existed before.
    /// </summary>
    protected override void OnStarted()
    {
        base.OnStarted();
        Show(_text);
        IsRaycastTarget = HasLinks;
    }

    protected override void OnDestroyed()
    {
        sprites.Clear();
        UpdateDrawSprite(isVisible: false);
        base.OnDestroyed();
    }

    private void Show(string value)
    {
        base.Text = GetOutputText(IsTyped ? value.Replace('<', PlainLess) : value);
        // Redraw even if the text is the same: the links may have changed.
        Changed();
    }
}

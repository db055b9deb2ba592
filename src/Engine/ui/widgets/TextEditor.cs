namespace FleetEngine;

/// <summary>Editing logic of an input field: text, caret and selection. Never splits surrogate pairs.</summary>
internal sealed class TextEditor
{
    private string text = "";
    private int caret;
    private int anchor;

    public string Text
    {
        get => text;
        set
        {
            text = value;
            (caret, anchor) = (Math.Min(caret, text.Length), Math.Min(anchor, text.Length));
        }
    }

    public int Caret => caret;

    /// <summary>Fixed end of the selection. Equal to the caret if nothing is selected.</summary>
    public int Anchor => anchor;

    public int Start => Math.Min(caret, anchor);

    public int End => Math.Max(caret, anchor);

    public bool HasSelection => caret != anchor;

    public string Selection => text[Start..End];

    public void MoveTo(int index, bool extendsSelection)
    {
        caret = Math.Clamp(index, 0, text.Length);
        anchor = extendsSelection ? anchor : caret;
    }

    /// <param name="direction">-1 for left, 1 for right.</param>
    public void MoveCaret(int direction, bool byWord, bool extendsSelection)
    {
        if (HasSelection && !extendsSelection && !byWord)
        {
            MoveTo(direction < 0 ? Start : End, false);
            return;
        }

        MoveTo(byWord ? FindWordEnd(caret, direction) : GetNextIndex(caret, direction), extendsSelection);
    }

    public void SelectAll() => (anchor, caret) = (0, text.Length);

    /// <summary>Selects the word at a position, or the characters between two words.</summary>
    public void SelectWord(int index)
    {
        var (from, to) = (Math.Clamp(index, 0, text.Length), Math.Clamp(index, 0, text.Length));
        while (from > 0 && to < text.Length && IsWordCharacter(text[from - 1]) == IsWordCharacter(text[to]))
        {
            from--;
        }

        while (to < text.Length && IsWordCharacter(text[to]) == IsWordCharacter(text[Math.Min(index, text.Length - 1)]))
        {
            to++;
        }

        (anchor, caret) = (from, to);
    }

    /// <summary>Replaces the selection by a text.</summary>
    public void Insert(string addedText)
    {
        var start = Start;
        text = string.Concat(text.AsSpan(0, start), addedText, text.AsSpan(End));
        caret = anchor = start + addedText.Length;
    }

    /// <summary>Deletes the selection. Without a selection, deletes the character or word next to the caret.</summary>
    public void Delete(int direction, bool byWord)
    {
        if (!HasSelection)
        {
            MoveCaret(direction, byWord, extendsSelection: true);
        }

        Insert("");
    }

    private int GetNextIndex(int index, int direction)
    {
        var next = Math.Clamp(index + direction, 0, text.Length);
        return next > 0 && next < text.Length && char.IsLowSurrogate(text[next]) ? next + direction : next;
    }

    private int FindWordEnd(int index, int direction)
    {
        var next = GetNextIndex(index, direction);
        while (next > 0 && next < text.Length && !IsWordEdge(next, direction))
        {
            next = GetNextIndex(next, direction);
        }

        return next;
    }

    /// <summary>Returns true at the start of a word when moving left, or at its end when moving right.</summary>
    private bool IsWordEdge(int index, int direction) =>
        IsWordCharacter(text[index]) != IsWordCharacter(text[index - 1])
            && IsWordCharacter(text[direction < 0 ? index : index - 1]);

    private static bool IsWordCharacter(char character) => char.IsLetterOrDigit(character) || character == '_';
}

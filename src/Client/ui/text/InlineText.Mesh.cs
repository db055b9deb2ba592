/*
 * Finds where the images and links recorded by GetOutputText ended up after layout. FillMesh lets
 * the label build its characters, then PlaceSprites and PlaceLinks match the recorded source
 * indexes to the visible characters, whose vertices lie in the mesh in groups of four.
 * UpdateDrawSprite then hands the placed sprites to the manager, sheet by sheet. It also runs when
 * the label is enabled, disabled or destroyed, and then works with the positions of the last
 * layout.
 */
using System.Numerics;
using FleetEngine;

namespace CustomText;

/// <summary>Calculates the positions of images and links in the laid-out text, and draws them.</summary>
public partial class InlineText
{
    /// <summary>Thickness of a link's underline, as a fraction of the font size.</summary>
    private const float UnderlineHeight = 0.06f;
    /// <summary>
    /// Gap between the link's text and the top of its underline, as a fraction of the font size.
    /// </summary>
    private const float UnderlineDistance = 0.05f;

    /// <summary>
    /// Scratch lists shared by all instances. Their content is valid only during the call that
    /// fills them.
    /// </summary>
    private static readonly List<VisibleCharacter> visibleCharacters = [];
    private static readonly List<SpriteTagInfo> sheetSprites = [];

    /// <summary>Ids of the sprite sheets that this text currently uses.</summary>
    private readonly List<int> usedSheetIds = [];

    protected override void FillMesh(UiMesh mesh)
    {
        // Must run first, because the placement below reads the character vertices that it
        // creates.
        base.FillMesh(mesh);
        if (sprites.Count > 0 || links.Count > 0)
        {
            ListVisibleCharacters(visibleCharacters);
            PlaceSprites(mesh);
            PlaceLinks(mesh);
        }

        UpdateDrawSprite(isVisible: true);
    }

    /// <summary>
    /// Maps each sprite from its source index to its place in the mesh. Sprite index 48 is source
    /// character 12; if that is entry 9 of the visible characters, NewIndex becomes 36. A sprite
    /// whose character isn't visible gets -1 and is not drawn.
    /// </summary>
    private void PlaceSprites(UiMesh mesh)
    {
        // Carried from sprite to sprite, so that one forward pass is enough. This relies on
        // sprites and visible characters both being in source order.
        var nextIndex = 0;
        for (var i = 0; i < sprites.Count; i++)
        {
            var sprite = sprites[i];
            nextIndex = FindVisibleIndex(sprite.Index / 4, nextIndex);
            sprite.NewIndex = nextIndex < visibleCharacters.Count && visibleCharacters[nextIndex].SourceIndex == sprite.Index / 4
                ? nextIndex * 4 : -1;
            for (var corner = 0; corner < 4 && sprite.NewIndex >= 0; corner++)
            {
                // The manager draws from Corners, and compares Pos with the lower edge of the
                // visible area.
                sprite.Corners[corner] = mesh.Vertices[sprite.NewIndex + corner].Position;
                sprite.Pos[corner] = Utility.TransformPoint2World(Transform, sprite.Corners[corner]);
            }
        }
    }

    /// <summary>Calculates the clickable areas of the links and underlines them.</summary>
    private void PlaceLinks(UiMesh mesh)
    {
        var nextIndex = 0;
        for (var i = 0; i < links.Count; i++)
        {
            var link = links[i];
            link.Boxes.Clear();
            nextIndex = FindVisibleIndex(link.StartIndex / 4, nextIndex);
            // Each pass handles one line and moves nextIndex past at least one character, so a
            // link that wraps once gets two areas and two underlines.
            while (nextIndex < visibleCharacters.Count && visibleCharacters[nextIndex].SourceIndex * 4 < link.EndIndex)
            {
                var lineArea = GetLineArea(mesh, ref nextIndex, link.EndIndex);
                link.Boxes.Add(lineArea);
                // At font size 20 the underline starts 2.2 below the text and is 1.2 thick, which
                // leaves a gap of 1.
                var y = lineArea.Y - (UnderlineDistance + UnderlineHeight) * FontSize;
                var underline = new Rect(lineArea.X, y, lineArea.Width, UnderlineHeight * FontSize);
                // Multiplying by the label's alpha lets the underline fade with the text.
                mesh.AddRectangle(underline, link.linkColor with { A = link.linkColor.A * Color.A });
            }
        }
    }

    /// <summary>Returns the area of a link's text within one line.</summary>
    private static Rect GetLineArea(UiMesh mesh, ref int nextIndex, int endIndex)
    {
        // The caller guarantees that nextIndex is a visible character of the link; otherwise the
        // bounds would keep their extreme start values.
        var line = visibleCharacters[nextIndex].Line;
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (; nextIndex < visibleCharacters.Count && visibleCharacters[nextIndex].Line == line
            && visibleCharacters[nextIndex].SourceIndex * 4 < endIndex; nextIndex++)
        {
            foreach (ref readonly var vertex in mesh.Vertices.Slice(nextIndex * 4, 4))
            {
                min = Vector3.Min(min, vertex.Position);
                max = Vector3.Max(max, vertex.Position);
            }
        }

        return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    /// <summary>
    /// Returns the first visible character at or after a source index, or the list's count if there
    /// is none. Callers must check which of these they got.
    /// </summary>
    private static int FindVisibleIndex(int sourceIndex, int startIndex)
    {
        while (startIndex < visibleCharacters.Count && visibleCharacters[startIndex].SourceIndex < sourceIndex)
        {
            startIndex++;
        }

        return startIndex;
    }

    /// <summary>
    /// Reports the visible sprites of each sheet to the manager, and removes the text from sheets that it no longer uses.
    /// </summary>
    private void UpdateDrawSprite(bool isVisible)
    {
        // Backwards, because RemoveAt shifts the entries behind the removed one.
        for (var i = usedSheetIds.Count - 1; i >= 0; i--)
        {
            if (!UsesSheet(usedSheetIds[i]))
            {
                InlineManager?.UpdateTextInfo(this, usedSheetIds[i], null, isVisible);
                usedSheetIds.RemoveAt(i);
            }
        }

        var isFullyVisible = sprites.Count > 0 && !IsWrappedOrCut();
        IsFirstLineEmoji = isFullyVisible;
        for (var i = 0; i < sprites.Count; i++)
        {
            if (!usedSheetIds.Contains(sprites[i].Id))
            {
                usedSheetIds.Add(sprites[i].Id);
            }
        }

        // A sheet whose sprites are all hidden is still reported, with an empty list, so that the
        // manager clears what it drew for this text before.
        foreach (var sheetId in usedSheetIds)
        {
            sheetSprites.Clear();
            for (var i = 0; i < sprites.Count; i++)
            {
                if (sprites[i].Id == sheetId && sprites[i].NewIndex >= 0)
                {
                    sheetSprites.Add(sprites[i]);
                }
            }

            var isInView = InlineManager?.UpdateTextInfo(this, sheetId, sheetSprites, isVisible) == true;
            IsFirstLineEmoji = isFullyVisible || isInView;
        }
    }

    private bool UsesSheet(int sheetId)
    {
        for (var i = 0; i < sprites.Count; i++)
        {
            if (sprites[i].Id == sheetId)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>
    /// Each dimension counts only if its mode is on. A preferred size exactly equal to the
    /// rectangle already counts as wrapped or cut.
    /// </summary>
    private bool IsWrappedOrCut() =>
        (Wraps && PreferredWidth >= UiRect.SizeDelta.X) || (Cuts && PreferredHeight >= UiRect.SizeDelta.Y);
}

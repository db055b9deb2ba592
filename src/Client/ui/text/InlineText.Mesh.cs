using System.Numerics;
using FleetEngine;

namespace CustomText;

/// <summary>Calculates the positions of images and links in the laid-out text, and draws them.</summary>
public partial class InlineText
{
    /// <summary>Thickness of a link's underline, as a fraction of the font size.</summary>
    private const float UnderlineHeight = 0.06f;
    private const float UnderlineDistance = 0.05f;

    private static readonly List<VisibleCharacter> shown = [];
    private static readonly List<SpriteTagInfo> ofOneSheet = [];

    /// <summary>Ids of the sprite sheets that this text currently uses.</summary>
    private readonly List<int> shownSheets = [];

    protected override void Fill(UiMesh mesh)
    {
        base.Fill(mesh);
        if (pictures.Count > 0 || links.Count > 0)
        {
            ListVisibleCharacters(shown);
            PlacePictures(mesh);
            PlaceLinks(mesh);
        }

        UpdateDrawSprite(visable: true);
    }

    private void PlacePictures(UiMesh mesh)
    {
        var next = 0;
        for (var i = 0; i < pictures.Count; i++)
        {
            var picture = pictures[i];
            next = FindShown(picture.Index / 4, next);
            picture.NewIndex = next < shown.Count && shown[next].SourceIndex == picture.Index / 4 ? next * 4 : -1;
            for (var corner = 0; corner < 4 && picture.NewIndex >= 0; corner++)
            {
                picture.Corners[corner] = mesh.Vertices[picture.NewIndex + corner].Position;
                picture.Pos[corner] = Utility.TransformPoint2World(Transform, picture.Corners[corner]);
            }
        }
    }

    /// <summary>Calculates the clickable areas of the links and underlines them.</summary>
    private void PlaceLinks(UiMesh mesh)
    {
        var next = 0;
        for (var i = 0; i < links.Count; i++)
        {
            var link = links[i];
            link.Boxes.Clear();
            next = FindShown(link.StartIndex / 4, next);
            while (next < shown.Count && shown[next].SourceIndex * 4 < link.EndIndex)
            {
                var box = TakeLine(mesh, ref next, link.EndIndex);
                link.Boxes.Add(box);
                var y = box.Y - (UnderlineDistance + UnderlineHeight) * FontSize;
                var line = new Rect(box.X, y, box.Width, UnderlineHeight * FontSize);
                mesh.AddRectangle(line, link.linkColor with { A = link.linkColor.A * Color.A });
            }
        }
    }

    /// <summary>Returns the area of a link's text within one line.</summary>
    private static Rect TakeLine(UiMesh mesh, ref int next, int endIndex)
    {
        var line = shown[next].Line;
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (; next < shown.Count && shown[next].Line == line && shown[next].SourceIndex * 4 < endIndex; next++)
        {
            foreach (ref readonly var corner in mesh.Vertices.Slice(next * 4, 4))
            {
                min = Vector3.Min(min, corner.Position);
                max = Vector3.Max(max, corner.Position);
            }
        }

        return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    private static int FindShown(int source, int from)
    {
        while (from < shown.Count && shown[from].SourceIndex < source)
        {
            from++;
        }

        return from;
    }

    /// <summary>
    /// Reports the visible sprites of each sheet to the manager, and removes the text from sheets that it no longer uses.
    /// </summary>
    private void UpdateDrawSprite(bool visable)
    {
        for (var i = shownSheets.Count - 1; i >= 0; i--)
        {
            if (!HasPictureOf(shownSheets[i]))
            {
                InlineManager?.UpdateTextInfo(this, shownSheets[i], null, visable);
                shownSheets.RemoveAt(i);
            }
        }

        var isWhole = pictures.Count > 0 && !WrapsOrIsCut();
        IsFirstLineEmoji = isWhole;
        for (var i = 0; i < pictures.Count; i++)
        {
            if (!shownSheets.Contains(pictures[i].Id))
            {
                shownSheets.Add(pictures[i].Id);
            }
        }

        foreach (var sheet in shownSheets)
        {
            ofOneSheet.Clear();
            for (var i = 0; i < pictures.Count; i++)
            {
                if (pictures[i].Id == sheet && pictures[i].NewIndex >= 0)
                {
                    ofOneSheet.Add(pictures[i]);
                }
            }

            var isInView = InlineManager?.UpdateTextInfo(this, sheet, ofOneSheet, visable) == true;
            IsFirstLineEmoji = isWhole || isInView;
        }
    }

    private bool HasPictureOf(int sheet)
    {
        for (var i = 0; i < pictures.Count; i++)
        {
            if (pictures[i].Id == sheet)
            {
                return true;
            }
        }

        return false;
    }

    private bool WrapsOrIsCut() =>
        (Wraps && PreferredWidth >= UiRect.SizeDelta.X) || (Cuts && PreferredHeight >= UiRect.SizeDelta.Y);
}

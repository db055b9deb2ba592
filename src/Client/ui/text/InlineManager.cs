using System.Numerics;
using FleetEngine;

namespace CustomText;

/// <summary>
/// Manages the sprite sheets for inline images (emojis) in all texts below it. Each sheet is drawn once for all texts.
/// Moving this object as a whole requires no redraw.
/// </summary>
[ExecutionOrder(ExecutionOrderAttribute.AfterAll)]
public sealed class InlineManager : Component, ILateUpdate
{
    private static readonly Dictionary<InlineText, MeshInfo> nothing = [];

    /// <summary>Sprites by sheet id and name.</summary>
    private readonly Dictionary<int, Dictionary<string, SpriteInforGroup>> IndexSpriteInfo = [];

    private readonly Dictionary<int, Dictionary<InlineText, MeshInfo>> graphicMeshInfo = [];

    /// <summary>One graphic per sprite sheet.</summary>
    [Authored]
    public List<SpriteGraphic> _spriteGraphics = [];

    /// <summary>Vertical offset of sprites from the text's baseline.</summary>
    [Authored]
    public float m_offsetY = -4f;

    /// <summary>Registers the sprites of new sheets. If a name occurs more than once, the first one is used.</summary>
    public void Initialize()
    {
        foreach (var graphic in _spriteGraphics)
        {
            graphic.Manager = this;
            if (graphic.m_spriteAsset is not { } sheet || IndexSpriteInfo.ContainsKey(sheet.Id))
            {
                continue;
            }

            var groups = IndexSpriteInfo[sheet.Id] = [];
            foreach (var group in sheet.ListSpriteGroup)
            {
                if (group.ListSpriteInfor is [var first, ..] && groups.TryAdd(group.Tag, group))
                {
                    sheet.UvOf(first);
                }
            }
        }
    }

    /// <summary>Updates the sprites that a text shows from a sheet. Null removes the text.</summary>
    /// <returns>True if a sprite is completely above the lower edge of the visible area.</returns>
    public bool UpdateTextInfo(InlineText key, int id, IReadOnlyList<SpriteTagInfo>? value, bool visable)
    {
        const float LowerEdge = -4.67f;
        var graphic = GraphicOf(id);
        graphic?.MarkVerticesDirty();
        if (value is null)
        {
            graphicMeshInfo.GetValueOrDefault(id)?.Remove(key);
            return false;
        }

        if (graphic is null)
        {
            return false;
        }

        var record = RecordOf(key, id);
        record.visable = visable;
        record.Vertices.Clear();
        record.UVs.Clear();
        var isInView = false;
        for (var i = 0; i < value.Count; i++)
        {
            record.Vertices.AddRange(value[i].Corners);
            record.UVs.AddRange(value[i].UVs);
            isInView |= Array.TrueForAll(value[i].Pos, static corner => corner.Y >= LowerEdge);
        }

        return isInView;
    }

    internal SpriteInforGroup? Find(int id, string tag) =>
        IndexSpriteInfo.TryGetValue(id, out var groups) ? groups.GetValueOrDefault(tag) : null;

    internal Dictionary<InlineText, MeshInfo> RecordsOf(int id) => graphicMeshInfo.GetValueOrDefault(id, nothing);

    /// <summary>Redraws the sprites of texts that have moved by themselves, such as list items.</summary>
    void ILateUpdate.LateUpdate()
    {
        foreach (var (id, texts) in graphicMeshInfo)
        {
            if (texts.Count == 0 || GraphicOf(id) is not { } graphic)
            {
                continue;
            }

            var toGraphic = graphic.Transform.WorldToLocal;
            foreach (var (text, record) in texts)
            {
                if (record.visable && HasMoved(text.Transform.LocalToWorld * toGraphic, record.Place))
                {
                    graphic.MarkVerticesDirty();
                    break;
                }
            }
        }
    }

    protected override void OnEnabled() => Initialize();

    /// <summary>
    /// True if a text has moved. Uses a tolerance, because converting through world coordinates loses precision.
    /// </summary>
    private static bool HasMoved(in Matrix4x4 now, in Matrix4x4 before) =>
        MathF.Abs(now.M41 - before.M41) + MathF.Abs(now.M42 - before.M42) > 0.05f
        || MathF.Abs(now.M11 - before.M11) + MathF.Abs(now.M12 - before.M12) > 1e-3f;

    private SpriteGraphic? GraphicOf(int id)
    {
        foreach (var graphic in _spriteGraphics)
        {
            if (Exists(graphic) && graphic.m_spriteAsset?.Id == id)
            {
                return graphic;
            }
        }

        return null;
    }

    private MeshInfo RecordOf(InlineText key, int id)
    {
        if (!graphicMeshInfo.TryGetValue(id, out var texts))
        {
            graphicMeshInfo.Add(id, texts = []);
        }

        if (!texts.TryGetValue(key, out var record))
        {
            texts.Add(key, record = new MeshInfo());
        }

        return record;
    }
}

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

    private readonly Dictionary<int, Dictionary<InlineText, MeshInfo>> meshInfosBySheet = [];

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
            if (graphic.m_spriteAsset is not { } spriteSheet || IndexSpriteInfo.ContainsKey(spriteSheet.Id))
            {
                continue;
            }

            var groups = IndexSpriteInfo[spriteSheet.Id] = [];
            foreach (var group in spriteSheet.ListSpriteGroup)
            {
                if (group.ListSpriteInfor is [var firstSprite, ..] && groups.TryAdd(group.Tag, group))
                {
                    spriteSheet.GetUvs(firstSprite);
                }
            }
        }
    }

    /// <summary>Updates the sprites that a text shows from a sheet. Null removes the text.</summary>
    /// <returns>True if a sprite is completely above the lower edge of the visible area.</returns>
    public bool UpdateTextInfo(InlineText text, int sheetId, IReadOnlyList<SpriteTagInfo>? sprites, bool isVisible)
    {
        const float LowerEdge = -4.67f;
        var graphic = GetGraphic(sheetId);
        graphic?.MarkVerticesDirty();
        if (sprites is null)
        {
            meshInfosBySheet.GetValueOrDefault(sheetId)?.Remove(text);
            return false;
        }

        if (graphic is null)
        {
            return false;
        }

        var meshInfo = GetOrCreateMeshInfo(text, sheetId);
        meshInfo.visable = isVisible;
        meshInfo.Vertices.Clear();
        meshInfo.UVs.Clear();
        var isInView = false;
        for (var i = 0; i < sprites.Count; i++)
        {
            meshInfo.Vertices.AddRange(sprites[i].Corners);
            meshInfo.UVs.AddRange(sprites[i].UVs);
            isInView |= Array.TrueForAll(sprites[i].Pos, static corner => corner.Y >= LowerEdge);
        }

        return isInView;
    }

    internal SpriteInforGroup? Find(int sheetId, string tag) =>
        IndexSpriteInfo.TryGetValue(sheetId, out var groups) ? groups.GetValueOrDefault(tag) : null;

    internal Dictionary<InlineText, MeshInfo> GetMeshInfos(int sheetId) => meshInfosBySheet.GetValueOrDefault(sheetId, nothing);

    /// <summary>Redraws the sprites of texts that have moved by themselves, such as list items.</summary>
    void ILateUpdate.LateUpdate()
    {
        foreach (var (sheetId, texts) in meshInfosBySheet)
        {
            if (texts.Count == 0 || GetGraphic(sheetId) is not { } graphic)
            {
                continue;
            }

            var worldToGraphic = graphic.Transform.WorldToLocal;
            foreach (var (text, meshInfo) in texts)
            {
                if (meshInfo.visable && HasMoved(text.Transform.LocalToWorld * worldToGraphic, meshInfo.Place))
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
    private static bool HasMoved(in Matrix4x4 current, in Matrix4x4 previous) =>
        MathF.Abs(current.M41 - previous.M41) + MathF.Abs(current.M42 - previous.M42) > 0.05f
        || MathF.Abs(current.M11 - previous.M11) + MathF.Abs(current.M12 - previous.M12) > 1e-3f;

    private SpriteGraphic? GetGraphic(int sheetId)
    {
        foreach (var graphic in _spriteGraphics)
        {
            if (Exists(graphic) && graphic.m_spriteAsset?.Id == sheetId)
            {
                return graphic;
            }
        }

        return null;
    }

    private MeshInfo GetOrCreateMeshInfo(InlineText text, int sheetId)
    {
        if (!meshInfosBySheet.TryGetValue(sheetId, out var texts))
        {
            meshInfosBySheet.Add(sheetId, texts = []);
        }

        if (!texts.TryGetValue(text, out var meshInfo))
        {
            texts.Add(text, meshInfo = new MeshInfo());
        }

        return meshInfo;
    }
}

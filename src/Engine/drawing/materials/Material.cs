using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Defines how a surface is drawn: a shader, values for its properties (see <see cref="PropertyAccess"/>), and keywords
/// that enable parts of the shader. Changes affect all objects that use the material.
/// </summary>
public sealed class Material : Asset, IPropertyHolder
{
    private Shader shader;
    private string[] keywords = [];
    private int? queue;

    public Material(Shader shader, string? name = null)
        : base(name ?? shader.Name)
    {
        this.shader = shader;
        Properties.Fallback = shader.Defaults;
    }

    /// <summary>Creates an independent copy.</summary>
    public Material(Material source)
        : this(source.shader, source.Name) => CopyFrom(source);

    public PropertyBlock Properties { get; } = new();

    /// <summary>
    /// Shader that draws the surface. Setting another one keeps all values, including those that it doesn't use.
    /// </summary>
    public Shader Shader
    {
        get => shader;
        set
        {
            shader = value;
            Properties.Fallback = value.Defaults;
        }
    }

    public Color Color
    {
        get => this.GetColor(PropertyIds.Color);
        set => this.SetColor(PropertyIds.Color, value);
    }

    public Texture? MainTexture
    {
        get => this.GetTexture(PropertyIds.MainTexture);
        set => this.SetTexture(PropertyIds.MainTexture, value);
    }

    public Vector2 MainTextureOffset
    {
        get => this.GetTextureOffset(PropertyIds.MainTexture);
        set => this.SetTextureOffset(PropertyIds.MainTexture, value);
    }

    public Vector2 MainTextureScale
    {
        get => this.GetTextureScale(PropertyIds.MainTexture);
        set => this.SetTextureScale(PropertyIds.MainTexture, value);
    }

    /// <summary>
    /// Position in the drawing order, lower first; see <see cref="RenderQueue"/>. Defaults to the shader's queue.
    /// </summary>
    public int Queue
    {
        get => queue ?? shader.Queue;
        set => queue = value;
    }

    internal string[] KeywordArray => keywords;

    /// <summary>Enabled keywords, sorted by name.</summary>
    public IReadOnlyList<string> Keywords => keywords;

    public bool IsKeywordEnabled(string keyword) => Array.IndexOf(keywords, keyword) >= 0;

    public void EnableKeyword(string keyword)
    {
        if (!IsKeywordEnabled(keyword))
        {
            keywords = [.. keywords.Append(keyword).Order(StringComparer.Ordinal)];
        }
    }

    /// <summary>Copies shader, values, keywords and queue.</summary>
    public void CopyFrom(Material source)
    {
        Shader = source.shader;
        (keywords, queue) = (source.keywords, source.queue);
        Properties.CopyFrom(source.Properties);
    }

    /// <summary>Hash of the material's id, which stays the same if its values change.</summary>
    public override int GetHashCode() => InstanceId;
}

using System.Numerics;

namespace FleetEngine;

/// <summary>
/// How a surface is drawn: a shader, values for its properties (see <see cref="PropertyAccess"/>) and keywords that
/// switch parts of it on. All that use a material see its changes.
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

    /// <summary>A copy with values of its own.</summary>
    public Material(Material source)
        : this(source.shader, source.Name) => CopyFrom(source);

    public PropertyBlock Properties { get; } = new();

    /// <summary>Exchanging the shader keeps all values; those it does not know wait for one that does.</summary>
    public Shader Shader
    {
        get => shader;
        set
        {
            shader = value;
            Properties.Fallback = value.Defaults;
        }
    }

    /// <summary>The main colour.</summary>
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
    /// Its place among all materials: lower is drawn earlier; see <see cref="RenderQueue"/>. The shader's unless set.
    /// </summary>
    public int Queue
    {
        get => queue ?? shader.Queue;
        set => queue = value;
    }

    internal string[] KeywordArray => keywords;

    /// <summary>Sorted by name.</summary>
    public IReadOnlyList<string> Keywords => keywords;

    public bool IsKeywordEnabled(string keyword) => Array.IndexOf(keywords, keyword) >= 0;

    public void EnableKeyword(string keyword)
    {
        if (!IsKeywordEnabled(keyword))
        {
            keywords = [.. keywords.Append(keyword).Order(StringComparer.Ordinal)];
        }
    }

    /// <summary>Takes over shader, values and keywords.</summary>
    public void CopyFrom(Material source)
    {
        Shader = source.shader;
        (keywords, queue) = (source.keywords, source.queue);
        Properties.CopyFrom(source.Properties);
    }

    /// <summary>Stays the same for the material's whole life, whatever is changed in it.</summary>
    public override int GetHashCode() => InstanceId;
}

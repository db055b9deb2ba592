/*
 * Turns a material's JSON into a Material in two steps. Prepare parses the file and prepares the
 * assets that its values name; CreateAsset then finds the shader and applies queue, keywords and
 * values. The parsed document is passed along with the source so that errors can be tied to their
 * JSON element.
 */
using System.Numerics;
using System.Text.Json;

namespace FleetEngine;

/// <summary>Loads materials. A missing shader or texture is logged and replaced by a conspicuous placeholder.</summary>
internal sealed class MaterialLoader()
    : AssetLoader<(TemplateDocument Json, MaterialSource Source), Material>(AssetExtensions.Material)
{
    public override (TemplateDocument Json, MaterialSource Source) Prepare(AssetFile file)
    {
        var json = new TemplateDocument(file.ReadBytes());
        var source = JsonDataReader.Read<MaterialSource>(json, file);
        file.PrepareDependencies(source.Values.Values);
        return (json, source);
    }

    public override Material CreateAsset(AssetFile file, (TemplateDocument Json, MaterialSource Source) prepared)
    {
        var (json, source) = prepared;
        if (ShaderLibrary.Find(source.Shader) is not { } shader)
        {
            // Without a Shader entry there is no element to point at, so the error refers to the
            // root.
            var element = json.Root.TryGetProperty(nameof(source.Shader), out var name) ? name : json.Root;
            file.LogError(json.CreateException(element, $"unknown shader '{source.Shader}'"));
            // Returns before queue, keywords and values are applied, because they were written for
            // another shader.
            return new Material(ShaderLibrary.Find(ShaderLibrary.Placeholder)!, file.Name);
        }

        var material = new Material(shader, file.Name);
        material.Queue = source.Queue ?? material.Queue;
        Array.ForEach(source.Keywords, material.EnableKeyword);
        foreach (var (name, value) in source.Values)
        {
            json.ReadElement(value, () => SetProperty(material, name, value, path => FindTexture(path, json, file)));
        }

        // Errors are checked only after the loop, so one exception can report several bad values.
        return json.Errors.Count == 0 ? material : throw new TemplateException(json.Errors);
    }

    private static Texture FindTexture(JsonElement path, TemplateDocument json, AssetFile file)
    {
        try
        {
            return file.LoadDependency<Texture>(path.GetString()!);
        }
        catch (InvalidDataException error)
        {
            file.LogError(json.CreateException(path, error.Message));
            return BuiltInTextures.Missing;
        }
    }

    private static void SetProperty(
        Material material, PropertyId property, JsonElement value, Func<JsonElement, Texture> findTexture)
    {
        if (!material.HasProperty(property))
        {
            throw new FormatException($"{material.Shader.Name} has no property '{property.Name}'");
        }

        // The JSON form picks the setter: 0.5 sets a float, "#..." a colour, and any other string
        // is a texture path.
        if (value.ValueKind == JsonValueKind.Number)
        {
            material.SetFloat(property, value.GetSingle());
        }
        else if (value.ValueKind == JsonValueKind.String && !value.GetString()!.StartsWith('#'))
        {
            material.SetTexture(property, findTexture(value));
        }
        else if (value.ValueKind == JsonValueKind.String)
        {
            material.SetColor(property, TemplateValues.ReadColor(value));
        }
        else
        {
            // Missing components stay zero, so [1, 2] gives (1, 2, 0, 0). More than four numbers
            // make CopyTo throw, and a value that isn't an array makes EnumerateArray throw.
            Span<float> numbers = [0f, 0f, 0f, 0f];
            value.EnumerateArray().Select(static number => number.GetSingle()).ToArray().CopyTo(numbers);
            material.SetVector(property, new Vector4(numbers));
        }
    }
}

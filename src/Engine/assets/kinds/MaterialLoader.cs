using System.Numerics;
using System.Text.Json;

namespace FleetEngine;

/// <summary>A shader or texture that is missing is reported, and something glaring takes its place.</summary>
internal sealed class MaterialLoader() : AssetLoader<MaterialSource, Material>(AssetEndings.Material)
{
    public override MaterialSource Prepare(AssetFile file)
    {
        var source = DataReader.Read<MaterialSource>(file.ReadBytes(), file);
        file.PrepareNeeds(source.Values.Values);
        return source;
    }

    public override Material Finish(AssetFile file, MaterialSource prepared)
    {
        if (ShaderLibrary.Find(prepared.Shader) is not { } shader)
        {
            file.Report($"there is no shader '{prepared.Shader}'");
            return new Material(ShaderLibrary.Find(ShaderLibrary.Placeholder)!, file.Name);
        }

        var material = new Material(shader, file.Name);
        material.Queue = prepared.Queue ?? material.Queue;
        Array.ForEach(prepared.Keywords, material.EnableKeyword);
        foreach (var (name, value) in prepared.Values)
        {
            Set(material, name, value, file);
        }

        return material;
    }

    private static Texture FindTexture(string path, AssetFile file)
    {
        try
        {
            return file.Need<Texture>(path);
        }
        catch (InvalidDataException error)
        {
            file.Report(error.Message);
            return BuiltInTextures.Missing;
        }
    }

    private static void Set(Material material, PropertyId property, JsonElement value, AssetFile file)
    {
        if (!material.HasProperty(property))
        {
            throw new InvalidDataException($"{material.Shader.Name} has no property '{property.Name}'");
        }

        if (value.ValueKind == JsonValueKind.Number)
        {
            material.SetFloat(property, value.GetSingle());
        }
        else if (value.ValueKind == JsonValueKind.String && !value.GetString()!.StartsWith('#'))
        {
            material.SetTexture(property, FindTexture(value.GetString()!, file));
        }
        else if (value.ValueKind == JsonValueKind.String)
        {
            material.SetColor(property, TemplateValues.Color(value));
        }
        else
        {
            Span<float> numbers = [0f, 0f, 0f, 0f];
            value.EnumerateArray().Select(static number => number.GetSingle()).ToArray().CopyTo(numbers);
            material.SetVector(property, new Vector4(numbers));
        }
    }
}

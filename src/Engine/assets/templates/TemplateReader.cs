using System.Text.Json;

namespace FleetEngine;

/// <summary>
/// Creates objects from the JSON of a template or scene; docs/templates.md describes the format. Creates all objects and
/// components first, then sets their members, because members may refer to any object.
/// </summary>
internal sealed class TemplateReader
{
    private readonly AssetFile file;
    private readonly TemplateDocument document;
    private readonly bool isScene;
    private readonly TemplateTree tree;
    private readonly List<(Component Component, JsonElement Source)> toFill = [];

    private TemplateReader(AssetFile file, TemplateDocument document, bool isScene) =>
        (this.file, this.document, this.isScene, tree) = (file, document, isScene, new TemplateTree(isScene));

    /// <summary>Creates a template, which belongs to no scene and is only copied.</summary>
    /// <exception cref="TemplateException">The template has mistakes.</exception>
    public static SceneObject ReadTemplate(AssetFile file, TemplateDocument document)
    {
        var reader = new TemplateReader(file, document, isScene: false);
        document.Read(document.Root, () => reader.Make(document.Root, parent: null));
        reader.Finish();
        return reader.tree.Roots[0];
    }

    /// <summary>
    /// Creates the root objects of a scene. They are not yet added to a scene, and no callbacks have run.
    /// </summary>
    /// <exception cref="TemplateException">The scene has mistakes.</exception>
    public static IReadOnlyList<SceneObject> ReadScene(AssetFile file, TemplateDocument document)
    {
        var reader = new TemplateReader(file, document, isScene: true);
        document.Read(document.Root, () => reader.MakeAll(document.Root.GetProperty("children"), parent: null));
        reader.Finish();
        return reader.tree.Roots;
    }

    private void MakeAll(JsonElement nodes, Transform? parent)
    {
        foreach (var node in nodes.EnumerateArray())
        {
            document.Read(node, () => Make(node, parent));
        }
    }

    /// <summary>Creates an object, or a copy of its base template if the JSON names one.</summary>
    private void Make(JsonElement node, Transform? parent)
    {
        SceneObject? thing = null;
        if (node.TryGetProperty("template", out var path))
        {
            document.Read(path, () =>
                thing = TreeCopier.Copy(file.Need<SceneObject>(TextOf(path)), parent, isTemplate: parent is null));
        }

        thing ??= parent is null ? SceneObject.CreateTemplate(file.Name) : new SceneObject("Object", parent);
        if (parent is null)
        {
            tree.Roots.Add(thing);
            thing.Name = isScene ? thing.Name : file.Name; // otherwise it would have the name of its base template
        }
        else
        {
            // The child's callbacks now run as soon as its root is woken.
            thing.Wake();
        }

        Apply(node, thing);
    }

    /// <summary>Names in lower case are properties of the object, capitalised names are component classes.</summary>
    private void Apply(JsonElement node, SceneObject thing)
    {
        foreach (var property in node.EnumerateObject())
        {
            document.Read(property.Value, () =>
            {
                if (property.Name is [>= 'A' and <= 'Z', ..])
                {
                    AddComponents(property, thing);
                }
                else
                {
                    Set(property.Name, property.Value, thing);
                }
            });
        }
    }

    private void Set(string name, JsonElement value, SceneObject thing)
    {
        switch (name)
        {
            case "template":
                break;
            case "name":
                thing.Name = TextOf(value);
                break;
            case "id":
                tree.Name(thing, TextOf(value));
                break;
            case "tag":
                thing.Tag = TextOf(value);
                break;
            case "layer":
                thing.MoveToLayer(TemplateValues.Layer(TextOf(value)));
                break;
            case "active":
                thing.Active = value.GetBoolean();
                break;
            case "position":
                thing.Transform.LocalPosition = TemplateValues.Vector(value);
                break;
            case "rotation":
                thing.Transform.LocalRotation = TemplateValues.Rotation(value);
                break;
            case "scale":
                thing.Transform.LocalScale = TemplateValues.Vector(value);
                break;
            case "place":
                UiPlacement.Place(UiRect.Of(thing), value);
                break;
            case "fill":
                UiPlacement.Fill(UiRect.Of(thing), value);
                break;
            case "strip":
                UiPlacement.Strip(UiRect.Of(thing), value);
                break;
            case "children":
                MakeAll(value, thing.GetComponent<Slot>()?.Inside ?? thing.Transform);
                break;
            case "within":
                ApplyWithin(value, thing);
                break;
            default:
                throw new FormatException($"unknown key '{name}' of an object");
        }
    }

    /// <summary>Changes objects that come from the base template, found by path.</summary>
    private void ApplyWithin(JsonElement changes, SceneObject thing)
    {
        foreach (var change in changes.EnumerateObject())
        {
            document.Place = change.Value;
            Apply(change.Value, thing.Transform.Find(change.Name)?.Owner
                ?? throw new FormatException($"child object '{change.Name}' not found"));
        }
    }

    /// <summary>
    /// Adds components, or changes existing ones. An array contains several components of the same class.
    /// </summary>
    private void AddComponents(JsonProperty property, SceneObject thing)
    {
        var type = ObjectTypes.Find<Component>(property.Name);
        var sources = property.Value.ValueKind == JsonValueKind.Array
            ? property.Value.EnumerateArray().ToArray()
            : [property.Value];
        for (var i = 0; i < sources.Length; i++)
        {
            var component = thing.Components.Where(other => other.GetType() == type).ElementAtOrDefault(i)
                ?? thing.AddComponent(type);
            toFill.Add((component, sources[i]));
        }
    }

    private static string TextOf(JsonElement value) => value.GetString() ?? throw new FormatException("expected a string");

    private void Finish()
    {
        var members = new MemberReader(file, document, tree);
        toFill.ForEach(entry => document.Read(entry.Source, () => members.Fill(entry.Component, entry.Source)));
        if (document.Mistakes.Count > 0)
        {
            tree.Roots.ForEach(EngineObject.DestroyNow);
            throw new TemplateException(document.Mistakes);
        }
    }
}

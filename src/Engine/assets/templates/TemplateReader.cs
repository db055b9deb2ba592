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
    private readonly List<(Component Component, JsonElement Source)> pendingComponents = [];

    private TemplateReader(AssetFile file, TemplateDocument document, bool isScene) =>
        (this.file, this.document, this.isScene, tree) = (file, document, isScene, new TemplateTree(isScene));

    /// <summary>Creates a template, which belongs to no scene and is only copied.</summary>
    /// <exception cref="TemplateException">The template has mistakes.</exception>
    public static SceneObject ReadTemplate(AssetFile file, TemplateDocument document)
    {
        var reader = new TemplateReader(file, document, isScene: false);
        document.ReadElement(document.Root, () => reader.CreateObject(document.Root, parent: null));
        reader.FillComponents();
        return reader.tree.Roots[0];
    }

    /// <summary>
    /// Creates the root objects of a scene. They are not yet added to a scene, and no callbacks have run.
    /// </summary>
    /// <exception cref="TemplateException">The scene has mistakes.</exception>
    public static IReadOnlyList<SceneObject> ReadScene(AssetFile file, TemplateDocument document)
    {
        var reader = new TemplateReader(file, document, isScene: true);
        document.ReadElement(document.Root, () => reader.CreateObjects(document.Root.GetProperty("children"), parent: null));
        reader.FillComponents();
        return reader.tree.Roots;
    }

    private void CreateObjects(JsonElement nodes, Transform? parent)
    {
        foreach (var node in nodes.EnumerateArray())
        {
            document.ReadElement(node, () => CreateObject(node, parent));
        }
    }

    /// <summary>Creates an object, or a copy of its base template if the JSON names one.</summary>
    private void CreateObject(JsonElement node, Transform? parent)
    {
        SceneObject? sceneObject = null;
        if (node.TryGetProperty("template", out var path))
        {
            document.ReadElement(path, () =>
                sceneObject =
                    TreeCopier.Copy(file.LoadDependency<SceneObject>(ReadString(path)), parent, isTemplate: parent is null));
        }

        sceneObject ??= parent is null ? SceneObject.CreateTemplate(file.Name) : new SceneObject("Object", parent);
        if (parent is null)
        {
            tree.Roots.Add(sceneObject);
            sceneObject.Name = isScene ? sceneObject.Name : file.Name; // otherwise it would have the name of its base template
        }
        else
        {
            // The child's callbacks now run as soon as its root is woken.
            sceneObject.Wake();
        }

        ApplyProperties(node, sceneObject);
    }

    /// <summary>Names in lower case are properties of the object, capitalised names are component classes.</summary>
    private void ApplyProperties(JsonElement node, SceneObject sceneObject)
    {
        foreach (var property in node.EnumerateObject())
        {
            document.ReadElement(property.Value, () =>
            {
                if (property.Name is [>= 'A' and <= 'Z', ..])
                {
                    AddComponents(property, sceneObject);
                }
                else
                {
                    SetProperty(property.Name, property.Value, sceneObject);
                }
            });
        }
    }

    private void SetProperty(string name, JsonElement value, SceneObject sceneObject)
    {
        switch (name)
        {
            case "template":
                break;
            case "name":
                sceneObject.Name = ReadString(value);
                break;
            case "id":
                tree.RegisterId(sceneObject, ReadString(value));
                break;
            case "tag":
                sceneObject.Tag = ReadString(value);
                break;
            case "layer":
                sceneObject.MoveToLayer(TemplateValues.ReadLayer(ReadString(value)));
                break;
            case "active":
                sceneObject.Active = value.GetBoolean();
                break;
            case "position":
                sceneObject.Transform.LocalPosition = TemplateValues.ReadVector(value);
                break;
            case "rotation":
                sceneObject.Transform.LocalRotation = TemplateValues.ReadRotation(value);
                break;
            case "scale":
                sceneObject.Transform.LocalScale = TemplateValues.ReadVector(value);
                break;
            case "place":
                UiPlacement.Place(UiRect.Of(sceneObject), value);
                break;
            case "fill":
                UiPlacement.Fill(UiRect.Of(sceneObject), value);
                break;
            case "strip":
                UiPlacement.PlaceAlongEdge(UiRect.Of(sceneObject), value);
                break;
            case "children":
                CreateObjects(value, sceneObject.GetComponent<Slot>()?.Inside ?? sceneObject.Transform);
                break;
            case "within":
                ApplyToDescendants(value, sceneObject);
                break;
            default:
                throw new FormatException($"unknown key '{name}' of an object");
        }
    }

    /// <summary>Changes objects that come from the base template, found by path.</summary>
    private void ApplyToDescendants(JsonElement changes, SceneObject sceneObject)
    {
        foreach (var change in changes.EnumerateObject())
        {
            document.Place = change.Value;
            ApplyProperties(change.Value, sceneObject.Transform.Find(change.Name)?.Owner
                ?? throw new FormatException($"child object '{change.Name}' not found"));
        }
    }

    /// <summary>
    /// Adds components, or changes existing ones. An array contains several components of the same class.
    /// </summary>
    private void AddComponents(JsonProperty property, SceneObject sceneObject)
    {
        var type = ObjectTypes.FindType<Component>(property.Name);
        var sources = property.Value.ValueKind == JsonValueKind.Array
            ? property.Value.EnumerateArray().ToArray()
            : [property.Value];
        for (var i = 0; i < sources.Length; i++)
        {
            var component = sceneObject.Components.Where(other => other.GetType() == type).ElementAtOrDefault(i)
                ?? sceneObject.AddComponent(type);
            pendingComponents.Add((component, sources[i]));
        }
    }

    private static string ReadString(JsonElement value) => value.GetString() ?? throw new FormatException("expected a string");

    private void FillComponents()
    {
        var members = new MemberReader(file, document, tree);
        pendingComponents.ForEach(
            entry => document.ReadElement(entry.Source, () => members.ReadMembers(entry.Component, entry.Source)));
        if (document.Errors.Count > 0)
        {
            tree.Roots.ForEach(EngineObject.DestroyNow);
            throw new TemplateException(document.Errors);
        }
    }
}

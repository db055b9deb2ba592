using System.Collections;
using System.Reflection;
using System.Text.Json;

namespace FleetEngine;

/// <summary>
/// Converts JSON to the value of a member: simple values, lists, dictionaries, plain data types, references to objects,
/// and assets. Throws <see cref="FormatException"/> if the JSON doesn't match the type.
/// </summary>
internal sealed class MemberReader(AssetFile? file, TemplateDocument document, TemplateTree tree)
{
    /// <summary>Sets the members of a component that the JSON contains, and its "enabled" state.</summary>
    public void ReadMembers(Component component, JsonElement source)
    {
        var members = AuthoredMembers.GetMembers(component.GetType());
        foreach (var property in SortProperties(source, members))
        {
            document.ReadElement(property.Value, () =>
            {
                if (property.Name == "enabled")
                {
                    component.Enabled = property.Value.GetBoolean();
                }
                else
                {
                    SetMember(component, members, property, component.Owner);
                }
            });
        }
    }

    /// <summary>Sets the members of a plain data object that the JSON contains.</summary>
    /// <param name="target">Object to fill. Structs must be boxed.</param>
    public void ReadMembers(object target, JsonElement source, SceneObject? owner)
    {
        var members = AuthoredMembers.GetDataMembers(target.GetType());
        foreach (var property in SortProperties(source, members))
        {
            document.Place = property.Value;
            SetMember(target, members, property, owner);
        }
    }

    /// <summary>
    /// Sorts properties in the order of the class's members, the same as for copies, so that the order in the JSON
    /// doesn't matter.
    /// </summary>
    private static IEnumerable<JsonProperty> SortProperties(JsonElement source, IReadOnlyList<MemberInfo> members) =>
        source.EnumerateObject().OrderBy(property => members.TakeWhile(member => member.Name != property.Name).Count());

    private void SetMember(object target, IReadOnlyList<MemberInfo> members, JsonProperty property, SceneObject? owner)
    {
        var member = members.FirstOrDefault(member => member.Name == property.Name)
            ?? throw new FormatException($"{target.GetType().Name} has no member '{property.Name}'; expected one of "
                + string.Join(", ", members.Select(static member => member.Name)));
        var value = member.IsDefined(typeof(LayerMaskAttribute))
            ? TemplateValues.ReadLayerMask(property.Value)
            : ReadValue(property.Value, AuthoredMembers.GetMemberType(member), owner);
        if (member is FieldInfo field)
        {
            field.SetValue(target, value);
        }
        else
        {
            ((PropertyInfo)member).SetValue(target, value);
        }
    }

    /// <param name="owner">Object that relative references start from. Null for data outside an object tree.</param>
    public object? ReadValue(JsonElement source, Type type, SceneObject? owner)
    {
        document.Place = source;
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (source.ValueKind == JsonValueKind.Null)
        {
            return null;
        }

        if (TemplateValues.TryRead(source, type, out var simpleValue))
        {
            return simpleValue;
        }

        return source.ValueKind switch
        {
            JsonValueKind.String => ResolveReference(source.GetString()!, type, owner),
            JsonValueKind.Array => ReadList(source, type, owner),
            JsonValueKind.Object => ReadObject(source, type, owner),
            _ => throw new FormatException($"expected {type.Name}"),
        };
    }

    private object ResolveReference(string text, Type type, SceneObject? owner)
    {
        var expectsComponent = type.IsSubclassOf(typeof(Component)) || type == typeof(Component);
        if (!TemplateTree.IsReference(text))
        {
            return file is null ? throw new FormatException($"expected {type.Name}")
                : expectsComponent ? GetRequiredComponent(file.LoadDependency<SceneObject>(text), type)
                : type == typeof(Font) && !Path.HasExtension(text) ? Font.Find(text)
                : type == typeof(Shader) && ShaderLibrary.Find(text) is { } shader ? shader
                : LoadRequired(text, type);
        }

        // "./child:Image" names a component. Needed if the member's type accepts any component.
        var colon = text.IndexOf(':');
        var path = colon < 0 ? text : text[..colon];
        var target = tree.ResolveReference(path, owner) ?? throw new FormatException($"object '{path}' not found");
        if (colon >= 0)
        {
            var name = text[(colon + 1)..];
            return target.GetComponent(name) ?? throw new FormatException($"{target} has no component {name}");
        }

        return expectsComponent || type.IsInterface ? GetRequiredComponent(target, type) : target;
    }

    /// <summary>
    /// Loads an asset. A missing one is logged and replaced by a conspicuous placeholder, so that the rest of the panel
    /// still loads.
    /// </summary>
    private EngineObject LoadRequired(string name, Type type)
    {
        try
        {
            return file!.LoadDependency(name, type);
        }
        catch (InvalidDataException error) when (Placeholders.GetPlaceholder(type) is { } placeholder)
        {
            file!.LogError(document.CreateException(document.Place, error.Message));
            return placeholder;
        }
    }

    private static Component GetRequiredComponent(SceneObject sceneObject, Type type) =>
        sceneObject.GetComponent(type) ?? throw new FormatException($"{sceneObject} has no component {type.Name}");

    private object ReadList(JsonElement source, Type type, SceneObject? owner)
    {
        var genericType = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        var isList = genericType == typeof(List<>);
        if (!isList && !type.IsSZArray && genericType != typeof(IReadOnlyList<>))
        {
            throw new FormatException($"expected {type.Name}");
        }

        var elementType = type.GetElementType() ?? type.GetGenericArguments()[0];
        var items = new ArrayList(source.GetArrayLength());
        foreach (var item in source.EnumerateArray())
        {
            try
            {
                items.Add(ReadValue(item, elementType, owner));
            }
            catch (UnknownKindException error) when (file is not null)
            {
                // Skip an item of an unknown class and keep the others: a ship can work without one of its tasks.
                file.LogError(document.CreateException(document.Place, error.Message));
            }
        }

        var values = items.ToArray(elementType);
        return isList ? Activator.CreateInstance(type, values)! : values;
    }

    private object ReadObject(JsonElement source, Type type, SceneObject? owner)
    {
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
        {
            var dictionary = (IDictionary)Activator.CreateInstance(type)!;
            var (keyType, valueType) = (type.GetGenericArguments()[0], type.GetGenericArguments()[1]);
            foreach (var property in source.EnumerateObject())
            {
                dictionary.Add(
                    keyType.IsEnum ? Enum.Parse(keyType, property.Name) : Convert.ChangeType(property.Name, keyType, null),
                    ReadValue(property.Value, valueType, owner));
            }

            return dictionary;
        }

        if (type.IsInterface || typeof(EngineObject).IsAssignableFrom(type))
        {
            throw new FormatException($"expected {type.Name}");
        }

        // For an abstract type, the JSON names the concrete class: { "SequenceTask": { ... } }.
        if (type.IsAbstract)
        {
            var typeProperty = source.EnumerateObject().FirstOrDefault();
            return ReadObject(typeProperty.Value, SubclassFinder.FindSubclass(type, typeProperty.Name ?? ""), owner);
        }

        var instance = CreateInstance(source, type, owner);
        ReadMembers(instance, source, owner);
        return instance;
    }

    /// <summary>Creates an object. Constructor parameters are read from the JSON by name.</summary>
    private object CreateInstance(JsonElement source, Type type, SceneObject? owner)
    {
        var constructor = type.GetConstructors().MinBy(static constructor => constructor.GetParameters().Length);
        if (type.IsValueType || constructor is null)
        {
            return Activator.CreateInstance(type, nonPublic: true)!;
        }

        return constructor.Invoke([.. constructor.GetParameters().Select(parameter =>
            source.TryGetProperty(parameter.Name!, out var value) ? ReadValue(value, parameter.ParameterType, owner)
            : parameter.HasDefaultValue ? parameter.DefaultValue
            : null)]);
    }
}

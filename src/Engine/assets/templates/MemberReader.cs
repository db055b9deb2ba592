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
    public void Fill(Component component, JsonElement source)
    {
        var members = AuthoredMembers.Marked(component.GetType());
        foreach (var property in InOrder(source, members))
        {
            document.Read(property.Value, () =>
            {
                if (property.Name == "enabled")
                {
                    component.Enabled = property.Value.GetBoolean();
                }
                else
                {
                    Set(component, members, property, component.Owner);
                }
            });
        }
    }

    /// <summary>Sets the members of a plain data object that the JSON contains.</summary>
    /// <param name="plain">Object to fill. Structs must be boxed.</param>
    public void Fill(object plain, JsonElement source, SceneObject? holder)
    {
        var members = AuthoredMembers.OfValue(plain.GetType());
        foreach (var property in InOrder(source, members))
        {
            document.Place = property.Value;
            Set(plain, members, property, holder);
        }
    }

    /// <summary>
    /// Sorts properties in the order of the class's members, the same as for copies, so that the order in the JSON
    /// doesn't matter.
    /// </summary>
    private static IEnumerable<JsonProperty> InOrder(JsonElement source, IReadOnlyList<MemberInfo> members) =>
        source.EnumerateObject().OrderBy(property => members.TakeWhile(member => member.Name != property.Name).Count());

    private void Set(object target, IReadOnlyList<MemberInfo> members, JsonProperty property, SceneObject? holder)
    {
        var member = members.FirstOrDefault(member => member.Name == property.Name)
            ?? throw new FormatException($"{target.GetType().Name} has no member '{property.Name}'; expected one of "
                + string.Join(", ", members.Select(static member => member.Name)));
        var value = member.IsDefined(typeof(LayerMaskAttribute))
            ? TemplateValues.LayerMask(property.Value)
            : Read(property.Value, AuthoredMembers.TypeOf(member), holder);
        if (member is FieldInfo field)
        {
            field.SetValue(target, value);
        }
        else
        {
            ((PropertyInfo)member).SetValue(target, value);
        }
    }

    /// <param name="holder">Object that relative references start from. Null for data outside an object tree.</param>
    public object? Read(JsonElement source, Type type, SceneObject? holder)
    {
        document.Place = source;
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (source.ValueKind == JsonValueKind.Null)
        {
            return null;
        }

        if (TemplateValues.TryRead(source, type, out var simple))
        {
            return simple;
        }

        return source.ValueKind switch
        {
            JsonValueKind.String => Refer(source.GetString()!, type, holder),
            JsonValueKind.Array => ReadList(source, type, holder),
            JsonValueKind.Object => ReadObject(source, type, holder),
            _ => throw new FormatException($"expected {type.Name}"),
        };
    }

    private object Refer(string text, Type type, SceneObject? holder)
    {
        var wantsComponent = type.IsSubclassOf(typeof(Component)) || type == typeof(Component);
        if (!TemplateTree.IsReference(text))
        {
            return file is null ? throw new FormatException($"expected {type.Name}")
                : wantsComponent ? Part(file.Need<SceneObject>(text), type)
                : type == typeof(Font) && !Path.HasExtension(text) ? Font.Named(text)
                : type == typeof(Shader) && ShaderLibrary.Find(text) is { } shader ? shader
                : Need(text, type);
        }

        // "./child:Image" names a component. Needed if the member's type accepts any component.
        var colon = text.IndexOf(':');
        var path = colon < 0 ? text : text[..colon];
        var target = tree.Follow(path, holder) ?? throw new FormatException($"object '{path}' not found");
        if (colon >= 0)
        {
            var name = text[(colon + 1)..];
            return target.GetComponent(name) ?? throw new FormatException($"{target} has no component {name}");
        }

        return wantsComponent || type.IsInterface ? Part(target, type) : target;
    }

    /// <summary>
    /// Loads an asset. A missing one is logged and replaced by a conspicuous placeholder, so that the rest of the panel
    /// still loads.
    /// </summary>
    private EngineObject Need(string name, Type type)
    {
        try
        {
            return file!.Need(name, type);
        }
        catch (InvalidDataException error) when (Placeholders.Find(type) is { } placeholder)
        {
            file!.Report(document.Complain(document.Place, error.Message));
            return placeholder;
        }
    }

    private static Component Part(SceneObject thing, Type type) =>
        thing.GetComponent(type) ?? throw new FormatException($"{thing} has no component {type.Name}");

    private object ReadList(JsonElement source, Type type, SceneObject? holder)
    {
        var kind = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        var isList = kind == typeof(List<>);
        if (!isList && !type.IsSZArray && kind != typeof(IReadOnlyList<>))
        {
            throw new FormatException($"expected {type.Name}");
        }

        var element = type.GetElementType() ?? type.GetGenericArguments()[0];
        var found = new ArrayList(source.GetArrayLength());
        foreach (var item in source.EnumerateArray())
        {
            try
            {
                found.Add(Read(item, element, holder));
            }
            catch (UnknownKindException error) when (file is not null)
            {
                // Skip an item of an unknown class and keep the others: a ship can work without one of its tasks.
                file.Report(document.Complain(document.Place, error.Message));
            }
        }

        var values = found.ToArray(element);
        return isList ? Activator.CreateInstance(type, values)! : values;
    }

    private object ReadObject(JsonElement source, Type type, SceneObject? holder)
    {
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
        {
            var dictionary = (IDictionary)Activator.CreateInstance(type)!;
            var (key, value) = (type.GetGenericArguments()[0], type.GetGenericArguments()[1]);
            foreach (var property in source.EnumerateObject())
            {
                dictionary.Add(
                    key.IsEnum ? Enum.Parse(key, property.Name) : Convert.ChangeType(property.Name, key, null),
                    Read(property.Value, value, holder));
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
            var kind = source.EnumerateObject().FirstOrDefault();
            return ReadObject(kind.Value, DataKinds.Find(type, kind.Name ?? ""), holder);
        }

        var plain = Create(source, type, holder);
        Fill(plain, source, holder);
        return plain;
    }

    /// <summary>Creates an object. Constructor parameters are read from the JSON by name.</summary>
    private object Create(JsonElement source, Type type, SceneObject? holder)
    {
        var constructor = type.GetConstructors().MinBy(static constructor => constructor.GetParameters().Length);
        if (type.IsValueType || constructor is null)
        {
            return Activator.CreateInstance(type, nonPublic: true)!;
        }

        return constructor.Invoke([.. constructor.GetParameters().Select(parameter =>
            source.TryGetProperty(parameter.Name!, out var value) ? Read(value, parameter.ParameterType, holder)
            : parameter.HasDefaultValue ? parameter.DefaultValue
            : null)]);
    }
}

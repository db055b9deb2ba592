using CustomUI;
using FleetEngine;

namespace FleetClient;

/// <summary>Named entry of a panel template: a component of an object, a number or a colour.</summary>
[Scripted]
public sealed class UIInfo
{
    public string m_keyName = "";
    public SceneObject? m_go;
    public float m_num;
    public Color m_color;
    public string m_componentName = "";
    public ComponentType m_type;

    /// <summary>Cached result of <see cref="GetComponent"/>.</summary>
    public Component? m_component;

    public UIInfo()
    {
    }

    /// <summary>
    /// Creates an entry named after the object. Its type is the first <see cref="ComponentType"/> that the object has.
    /// </summary>
    public UIInfo(SceneObject go)
    {
        (m_keyName, m_go) = (go.Name, go);
        foreach (var type in Enum.GetValues<ComponentType>())
        {
            if (IsContainType(type))
            {
                (m_type, m_componentName) = (type, type.ToString());
                m_component = Find(m_componentName);
                return;
            }
        }
    }

    public UIInfo(ComponentType type, string keyName, SceneObject go)
        : this(type, keyName) => m_go = go;

    public UIInfo(ComponentType type, string keyName, float keyValue)
        : this(type, keyName) => m_num = keyValue;

    public UIInfo(ComponentType type, string keyName, Color keyValue)
        : this(type, keyName) => m_color = keyValue;

    private UIInfo(ComponentType type, string keyName) =>
        (m_type, m_keyName, m_componentName) = (type, keyName, type.ToString());

    /// <summary>Returns the component, or logs an error and returns null if the object doesn't have it.</summary>
    public Component? GetComponent()
    {
        if (EngineObject.Exists(m_component) && GetTypeName(m_component) == m_componentName)
        {
            return m_component;
        }

        if (!EngineObject.Exists(m_go))
        {
            return null;
        }

        m_component = Find(m_componentName);
        if (m_component is null)
        {
            Logger.LogErrorUnlimited(
                $"{m_keyName} 对应组件 {m_componentName} 不存在, parent:{m_go.Transform.Parent?.Name}");
        }

        return m_component;
    }

    public float GetFloat() => m_num;

    public Color GetColor() => m_color;

    public bool IsContainType(ComponentType newType) => Find(newType.ToString()) is not null;

    private Component? Find(string typeName) =>
        m_go?.Components.FirstOrDefault(component => EngineObject.Exists(component) && GetTypeName(component) == typeName);

    /// <summary>
    /// Returns the class name of a component as templates use it: <see cref="UiRect"/> is called "RectTransform".
    /// </summary>
    private static string GetTypeName(Component component) =>
        component is UiRect ? nameof(ComponentType.RectTransform) : component.GetType().Name;
}

using System.Reflection;

namespace Orv;

public static class SessionStreamDispatcherSystem
{
    /// <summary>Finds all dispatcher classes again, after the code was reloaded.</summary>
    public static void Load(this SessionStreamDispatcher self)
    {
        self.Dispatchers = new ISessionStreamDispatcher?[SessionStreamDispatcher.MaxDispatchers];
        foreach (var type in EventSystem.Instance.GetTypes(typeof(SessionStreamDispatcherAttribute)))
        {
            if (type.GetCustomAttributes<SessionStreamDispatcherAttribute>(inherit: false).FirstOrDefault() is not { } attribute)
            {
                continue;
            }

            if (attribute.Type >= SessionStreamDispatcher.MaxDispatchers)
            {
                Log.Error("session dispatcher type must < 100");
            }
            else if (Activator.CreateInstance(type) is ISessionStreamDispatcher dispatcher)
            {
                self.Dispatchers[attribute.Type] = dispatcher;
            }
            else
            {
                Log.Error($"sessionDispatcher {type.Name} 需要继承 ISessionDispatcher");
            }
        }
    }

    public static void Dispatch(this SessionStreamDispatcher self, int type, Session session, MemoryStream stream)
    {
        var dispatcher = self.Dispatchers[type] ?? throw new InvalidOperationException(
            "maybe your NetInnerComponent or NetOuterComponent not set SessionStreamDispatcherType");
        dispatcher.Dispatch(session, stream);
    }
}

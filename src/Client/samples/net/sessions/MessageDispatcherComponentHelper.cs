/*
 * Fills the handler registry and runs the handlers of incoming messages. Load creates an instance
 * of each class marked with MessageHandlerAttribute and files it under the opcode of its message
 * type, where Handle later finds it.
 */
namespace Orv;

public static class MessageDispatcherComponentHelper
{
    /// <summary>Finds all handler classes again, after the code was reloaded.</summary>
    public static void Load(this MessageDispatcherComponent self)
    {
        // Without this, a reload would keep the old instances, and messages would be handled
        // twice.
        self.Handlers.Clear();
        foreach (var type in EventSystem.Instance.GetTypes(typeof(MessageHandlerAttribute)))
        {
            // The class needs a public parameterless constructor, or CreateInstance throws.
            if (Activator.CreateInstance(type) is not IMHandler handler)
            {
                Log.Error($"message handle {type.Name} 需要继承 IMHandler");
                continue;
            }

            var messageType = handler.GetMessageType();
            // Throws if the message type isn't registered, so OpcodeTypeComponent must have been
            // filled first.
            var opcode = OpcodeTypeComponent.Running.GetOpcode(messageType);
            if (opcode == 0)
            {
                Log.Error($"消息opcode为0: {messageType.Name}");
            }
            else
            {
                self.RegisterHandler(opcode, handler);
            }
        }
    }

    public static void RegisterHandler(this MessageDispatcherComponent self, ushort opcode, IMHandler handler) =>
        self.Handlers.Add(opcode, handler);

    /// <summary>Runs all handlers of a message. An exception in one doesn't affect the others.</summary>
    public static void Handle(this MessageDispatcherComponent self, Session session, ushort opcode, object message)
    {
        if (!self.Handlers.TryGetValue(opcode, out var handlers))
        {
            Log.Error("消息没有处理: {0} {1}", opcode, MessageLogFormatter.ToLogText(message));
            return;
        }

        foreach (var handler in handlers)
        {
            // AMHandler.Handle starts its task without awaiting it, so this catches only what is
            // thrown before the handler returns.
            try
            {
                handler.Handle(session, message);
            }
            catch (Exception exception)
            {
                Log.Error(exception);
            }
        }
    }

    /// <summary>Also passes a message of the game server's connection to the framework.</summary>
    public static void AddMsgListener(this MessageDispatcherComponent self, int protoId) =>
        MonoBridge.Instance.AddOrRemoveHotfixListener(protoId, true);

    /// <summary>
    /// Undoes AddMsgListener for the same id, through the same bridge call with false.
    /// </summary>
    public static void RemoveMsgListener(this MessageDispatcherComponent self, int protoId) =>
        MonoBridge.Instance.AddOrRemoveHotfixListener(protoId, false);
}

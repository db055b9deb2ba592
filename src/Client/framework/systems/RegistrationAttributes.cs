namespace Orv;

/// <summary>Registers system classes. Inherited from their generic base classes.</summary>
public sealed class ObjectSystemAttribute : BaseAttribute;

/// <summary>Registers event handlers. Inherited from their generic base classes.</summary>
public sealed class EventAttribute : BaseAttribute;

/// <summary>Registers a timer handler for a timer type (a number below 10,000).</summary>
public sealed class TimerAttribute(int type) : BaseAttribute
{
    public int Type => type;
}

/// <summary>Registers an AI handler of the sample game.</summary>
public sealed class AIHandlerAttribute : BaseAttribute;

/// <summary>Sets the opcode of a network message of the sample game.</summary>
public sealed class MessageAttribute(ushort opcode = 0) : BaseAttribute
{
    public ushort Opcode => opcode;
}

/// <summary>Registers a network message handler of the sample game.</summary>
public sealed class MessageHandlerAttribute : BaseAttribute;

/// <summary>Sets the response class of a network request of the sample game.</summary>
public sealed class ResponseTypeAttribute(string type) : BaseAttribute
{
    public string Type => type;
}

/// <summary>Registers a packet handler for one kind of session of the sample game.</summary>
public sealed class SessionStreamDispatcherAttribute(int type) : BaseAttribute
{
    public int Type => type;
}

/// <summary>Registers a handler for changes of a numeric attribute of units.</summary>
public sealed class NumericWatcherAttribute(int numericType) : BaseAttribute
{
    public int NumericType => numericType;
}

/// <summary>Registers the handler of a window of the sample game.</summary>
public sealed class UIEventAttribute(string uiType) : BaseAttribute
{
    public string UIType => uiType;
}

namespace Orv;

/// <summary>Marks the system classes. Their generic bases carry it for them.</summary>
public sealed class ObjectSystemAttribute : BaseAttribute;

/// <summary>Marks the event handlers. Their generic bases carry it for them.</summary>
public sealed class EventAttribute : BaseAttribute;

/// <summary>Marks a timer handler for one type of timer, a number below 10,000.</summary>
public sealed class TimerAttribute(int type) : BaseAttribute
{
    public int Type => type;
}

/// <summary>Marks a handler of the sample AI.</summary>
public sealed class AIHandlerAttribute : BaseAttribute;

/// <summary>Gives a message of the sample network its number.</summary>
public sealed class MessageAttribute(ushort opcode = 0) : BaseAttribute
{
    public ushort Opcode => opcode;
}

/// <summary>Marks a message handler of the sample network.</summary>
public sealed class MessageHandlerAttribute : BaseAttribute;

/// <summary>Names the class that answers a request of the sample network.</summary>
public sealed class ResponseTypeAttribute(string type) : BaseAttribute
{
    public string Type => type;
}

/// <summary>Marks what takes in the packets of one kind of session.</summary>
public sealed class SessionStreamDispatcherAttribute(int type) : BaseAttribute
{
    public int Type => type;
}

/// <summary>Marks what wants to hear of changes to one number of a unit.</summary>
public sealed class NumericWatcherAttribute(int numericType) : BaseAttribute
{
    public int NumericType => numericType;
}

/// <summary>Marks the handler of one sample window.</summary>
public sealed class UIEventAttribute(string uiType) : BaseAttribute
{
    public string UIType => uiType;
}

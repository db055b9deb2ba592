using Orv.Config;

namespace Orv;

/// <summary>What a unit may do by itself. Rows of the table name the class.</summary>
[AIHandler]
public abstract class AAIHandler
{
    /// <summary>0 when it fits now.</summary>
    public abstract int Check(AIComponent aiComponent, AIConfig aiConfig);

    /// <summary>Does it, and ends soon after the token is cancelled.</summary>
    public abstract OrvTask Execute(AIComponent aiComponent, AIConfig aiConfig, OrvCancellationToken cancellationToken);
}

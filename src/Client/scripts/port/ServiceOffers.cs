using FleetClient;

// What scripts see of the folders below them.
[assembly: Offers(typeof(NetMsg), "m_msgId", "m_protoId", "m_msgBodyBytes")]

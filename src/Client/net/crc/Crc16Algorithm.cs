namespace CrcAlgorithm;

/// <summary>Standard CRC-16 variants.</summary>
public enum Crc16Algorithm
{
    /// <summary>CRC-16/ARC</summary>
    Standard = 0,

    /// <summary>CRC-16/XMODEM</summary>
    Ccitt = 1,

    /// <summary>CRC-16/KERMIT</summary>
    CcittKermit = 2,

    /// <summary>CRC-16/CCITT-FALSE, used by network frames</summary>
    CcittInitialValue0xFFFF = 3,

    /// <summary>CRC-16/SPI-FUJITSU</summary>
    CcittInitialValue0x1D0F = 4,

    /// <summary>CRC-16/DNP</summary>
    Dnp = 5,

    /// <summary>CRC-16/MODBUS</summary>
    Modbus = 6,
}

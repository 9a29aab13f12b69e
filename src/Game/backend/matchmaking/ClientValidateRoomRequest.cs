namespace MonsterFive;

/// <summary>Asks whether a lost battle still runs.</summary>
public class ClientValidateRoomRequest
{
    public string roomUID;
    public string authToken;
}

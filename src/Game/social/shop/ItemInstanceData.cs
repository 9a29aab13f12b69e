namespace SocialServer.Common;

/// <summary>An owned item as the social server sends it. It has the members of the back end's record, and no others.</summary>
public class ItemInstanceData : MonsterFive.ItemInstanceData;

/*
 * Fixes the byte layout of the social protocol: events, responses, the login, the frames around
 * messages and the shop sent as JSON. Objects are written with SocialWire and compared with bytes
 * given in hex, then read back and written again, so that reader and writer are both held to the
 * same layout. Shortened or malformed input shows how each reader fails. The shop tests use the
 * serializer settings of ShopResponse, which decide what class names the JSON may carry.
 */
using System.Net;
using System.Text;
using Newtonsoft.Json;

namespace MonsterFive.Game.Tests;

public sealed class SocialProtocolTests
{
    /// <summary>
    /// Written as 0161 0162 02: each text has its length in front, and the presence is a single
    /// byte.
    /// </summary>
    private static readonly Friend Ada = new() { PlayerId = "a", DisplayName = "b", PresenceState = PlayerPresenceState.InGame };

    /// <summary>
    /// Every field is set explicitly, including the id, so that the bytes are the same in each run.
    /// </summary>
    private static readonly Invitation Challenge = new("s", "r", Invitation.Type.ChallengeRequest)
    {
        Id = "7",
        SenderPlayerName = "n",
        State = Invitation.InvitationStates.Declined,
    };

    /// <summary>Both ends share these classes, so only a comparison with fixed bytes shows a changed order.</summary>
    [Fact]
    public void EventsKeepTheirBytes()
    {
        (ServerEventBase Event, string Hex)[] cases =
        [
            (new FriendshipRequestReceivedEvent { friend = Ada }, "0200 0161 0162 02"),
            (new FriendshipRequestAcceptedEvent { Friend = Ada, ConnectedFriendsCount = 3, PendingFriendRequestsCount = 4 },
            "0201 0161 0162 02 0300 0400"),
            (new PresenceStateChangedEvent
            { PlayerId = "a", PresenceState = PlayerPresenceState.Online, DisplayName = "b", ConnectedFriendsCount = 3 },
            "0202 0161 01 0162 0300 0000"),
            (new InvitationUpdatedEvent { invitation = Challenge, TotalPending = 1 }, "0203 01 0137 016E 0173 0172 03 0100"),
            (new DisconnectionEvent { reason = DisconnectReason.ConnectedFromAnotherDevice }, "0204 02"),
            (new FriendRemovedEvent { Friend = Ada, PendingFriendRequestsCount = 4 }, "0205 0161 0162 02 0000 0400"),
        ];
        foreach (var (serverEvent, hex) in cases)
        {
            var bytes = FromHex(hex);
            Assert.Equal(bytes, SocialWire.ToBytes(serverEvent.Serialize));
            // The factory starts at the type, so the leading 02 is cut off. Input that lacks its
            // last byte gives null instead of an exception.
            Assert.Equal(bytes, SocialWire.ToBytes(ServerEventFactory.Create(SocialWire.OpenReader(bytes[1..]))!.Serialize));
            Assert.Null(ServerEventFactory.Create(SocialWire.OpenReader(bytes[1..^1])));
        }
    }

    [Fact]
    public void ResponsesKeepTheirBytes()
    {
        (PlayerResponseBase Response, string Hex)[] cases =
        [
            (new PlayerResponseBase { type = PlayerRequestTypes.GetFriendList, BinData = [8, 9] }, "06 01000000 01 0163 02000000 0809"),
            (new ChallengeResponse { invitation = Challenge }, "01 01000000 01 0163 00000000 01 0137 016E 0173 0172 03"),
            (new AddFriendResponse { ErrorCode = AddFriendResponse.ErrorCodes.FriendMaxFriends }, "07 01000000 01 0163 00000000 02"),
            (new AcceptFriendResponse { Friend = Ada }, "09 01000000 01 0163 00000000 0161 0162 02"),
            (new ChangeNameResponse { ErrorCode = DisplayNameErrorCodes.ProfaneDisplayName }, "10 01000000 01 0163 00000000 02"),
        ];
        foreach (var (response, hex) in cases)
        {
            // These fields are the same in all cases, so they are set here and not in the table.
            response.id = 1;
            response.success = true;
            response.CustomData = "c";
            var bytes = FromHex(hex);
            Assert.Equal(bytes, SocialWire.ToBytes(response.Serialize));
            // CreateFor uses up part of its reader to choose the class, while Deserialize expects
            // the message from its first byte, hence the second reader.
            var copy = PlayerResponseBase.CreateFor(SocialWire.OpenReader(bytes));
            copy.Deserialize(SocialWire.OpenReader(bytes));
            Assert.Equal(bytes, SocialWire.ToBytes(copy.Serialize));
            // Unlike an event, a response that is cut short throws.
            Assert.Throws<EndOfStreamException>(() => copy.Deserialize(SocialWire.OpenReader(bytes[..^1])));
        }
    }

    [Fact]
    public void TheLoginKeepsItsBytes()
    {
        var request = new PlayerRequestBase { id = 1, type = PlayerRequestTypes.Authenticate, CustomData = "abc" };
        // 0900 is the frame's length: four bytes of id, one of type, and four for "abc" with its
        // own length. A request puts the id before the type, a response the other way round.
        Assert.Equal(FromHex("0900 01000000 DE 03616263"), PacketProtocol.WrapMessage(SocialWire.ToBytes(request.Serialize)));

        // 1C is 28, the length of the date text. The counts follow as two bytes each, connected
        // friends first.
        byte[] answer = [.. FromHex("DE 01000000 01 00 00000000 1C"), .. "2021-03-04T05:06:07.0000000Z"u8, .. FromHex("0200 0300")];
        var response = new AuthenticateResponse();
        response.Deserialize(SocialWire.OpenReader(answer));
        // Equality of DateTime ignores the kind, so the kind is compared as well.
        Assert.Equal((new DateTime(2021, 3, 4, 5, 6, 7), DateTimeKind.Utc), (response.ServerTime, response.ServerTime.Kind));
        Assert.Equal((2, 3), (response.ConnectedFriendsCount, response.PendingFriendRequestsCount));
        Assert.Equal(answer, SocialWire.ToBytes(response.Serialize));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(100_000)]
    public void FramesSurviveEveryWayOfSplitting(int blockSize)
    {
        // The frames include empty ones and the longest that a signed two-byte length allows,
        // 32767. Blocks of 1 split even the length prefix, while 100,000 holds all 32,781 bytes in
        // a single block.
        byte[][] sent = [[1], [], [2, 3], [.. Enumerable.Range(0, short.MaxValue).Select(number => (byte)number)], [4]];
        var received = new List<byte[]>();
        // A maximum of 0 means no limit, or the long frame would be refused.
        var protocol = new PacketProtocol(0) { MessageArrived = received.Add };
        foreach (var block in sent.SelectMany(PacketProtocol.WrapMessage).Chunk(blockSize))
            protocol.DataReceived(block);
        Assert.Equal(sent, received);
    }

    [Fact]
    public void AKeepaliveIsTwoEmptyFrames()
    {
        var lengths = new List<int>();
        var protocol = new PacketProtocol(0) { MessageArrived = payload => lengths.Add(payload.Length) };
        // The ordinary message behind the keepalive shows that the reader is still in step after
        // the empty frames.
        protocol.DataReceived([.. PacketProtocol.WrapKeepaliveMessage(), .. PacketProtocol.WrapMessage([7])]);
        Assert.Equal([0, 0, 1], lengths);
    }

    /// <summary>
    /// FFFF reads as -1 in a signed two-byte number, and 0B00 as 11, one above the limit. Both fail
    /// on the prefix alone, before any payload arrives.
    /// </summary>
    [Theory]
    [InlineData("FFFF", "Message length is less than zero")]
    [InlineData("0B00", "Message length 11 is larger than maximum message size 10")]
    public void ABadLengthIsAViolation(string hex, string message) =>
        Assert.Equal(message, Assert.Throws<ProtocolViolationException>(() => new PacketProtocol(10).DataReceived(FromHex(hex))).Message);

    /// <summary>
    /// 32768 is one more than the signed two-byte prefix can hold; it would read back as a negative
    /// length.
    /// </summary>
    [Fact]
    public void AMessageTooLongForItsPrefixIsNotSent() =>
        Assert.Throws<ArgumentOutOfRangeException>(() => PacketProtocol.WrapMessage(new byte[32768]));

    [Fact]
    public void OnlyShopNodesOfADerivedClassNameIt()
    {
        var shop = new Shop { Children = [new() { Name = "tab", Children = [new Offer { Items = [new() { ItemId = "x" }] }] }] };
        var text = JsonConvert.SerializeObject(shop, ShopResponse.SerializationSettings);
        Assert.Contains("""[{"$type":"ShopLibrary.ShopUIDescriptions.Offer, Common",""", text);
        // Two pieces mean a single $type: the offer has one, while the tab is of the declared
        // class and needs none.
        Assert.Equal(2, text.Split("$type").Length);

        var offer = Assert.IsType<Offer>(Assert.IsType<Element>(ReadShop(text).Children.Single()).Children.Single());
        Assert.Equal(("x", DateTime.MinValue), (offer.Items.Single().ItemId, offer.EndDate));
        // A null list is read as an empty one, so code that walks the tree needs no null check.
        Assert.Empty(ReadShop("""{"Children":null}""").Children);
    }

    [Fact]
    public void AShopsNodesThatCannotBeReadHideNoneBesideThem()
    {
        const string Known = "ShopLibrary.ShopUIDescriptions.Offer, Common";
        // The null tab, the unknown class, the offer with a bad price and the item with a bad
        // price are each left out alone. Their neighbours survive, and so does the offer that held
        // the bad item.
        var text = $$"""
            {"Children":[null,{"Name":"tab","Children":[
                {"$type":"ShopLibrary.ShopUIDescriptions.Auction, Common","Name":"unknown"},
                {"$type":"{{Known}}","Name":"priceless","Price":"ten"},
                {"$type":"{{Known}}","Name":"good","EndDate":"2026-05-01T12:00:00+02:00","Items":[{"Price":[]},{"ItemId":"x"}]}
            ]}]}
            """;
        var response = new ShopResponse();
        response.Deserialize(SocialWire.OpenReader(WriteShop(text)));

        var offer = Assert.IsType<Offer>(response.Shop.Children.Single().Children.Single());
        Assert.Equal("good", offer.Name);
        Assert.Equal("x", offer.Items.Single().ItemId);
        // Noon at +02:00 becomes 10:00, because dates are converted to UTC.
        Assert.Equal(new DateTime(2026, 5, 1, 10, 0, 0), offer.EndDate);
    }

    /// <summary>The screen would build panels for such a tree endlessly.</summary>
    [Fact]
    public void AShopNodeCannotContainItself() =>
        Assert.ThrowsAny<JsonException>(() => ReadShop("""{"Children":[{"$id":"1","Children":[{"$ref":"1"}]}]}"""));

    [Fact]
    public void APurchaseWritesAnAbsentDateAsNull()
    {
        // The nested initializer fills the existing purchaseResultData, so the response must
        // create that object itself.
        var purchase = new PurchaseShopItemResponse { purchaseResultData = { grantedItems = [new() { ItemId = "Chest_7" }] } };
        var bytes = SocialWire.ToBytes(purchase.Serialize);
        Assert.Contains("\"PurchaseDate\":null", Encoding.UTF8.GetString(bytes));

        var read = new PurchaseShopItemResponse();
        read.Deserialize(SocialWire.OpenReader(bytes));
        Assert.True(read.purchaseResultData.grantedItems is [{ ItemId: "Chest_7", PurchaseDate: null }]);
    }

    /// <summary>
    /// Here the read throws, whereas the unknown Auction above is merely skipped. Even the name
    /// MonsterFive.Offer is refused; an offer must go by its ShopLibrary name.
    /// </summary>
    [Theory]
    [InlineData("System.IO.FileInfo, System.Private.CoreLib")]
    [InlineData("MonsterFive.Offer, MonsterFive.Game")]
    public void AShopCannotNameOtherClasses(string type) =>
        Assert.ThrowsAny<JsonException>(() => ReadShop($$"""{"Children":[{"$type":"{{type}}"}]}"""));

    private static Shop ReadShop(string text) => JsonConvert.DeserializeObject<Shop>(text, ShopResponse.SerializationSettings)!;

    /// <summary>A response whose shop is another text.</summary>
    private static byte[] WriteShop(string text)
    {
        var empty = SocialWire.ToBytes(new ShopResponse().Serialize);
        var shop = JsonConvert.SerializeObject(new Shop(), ShopResponse.SerializationSettings);
        // The shop is the last text in a response, so cutting off the encoded length of an empty
        // shop leaves just the fields before it. This breaks if a field is ever written after the
        // shop.
        var head = empty[..^SocialWire.ToBytes(writer => writer.Write(shop)).Length];
        return [.. head, .. SocialWire.ToBytes(writer => writer.Write(text))];
    }

    /// <summary>
    /// The spaces only group the digits for the reader; FromHexString would reject them.
    /// </summary>
    private static byte[] FromHex(string hex) => Convert.FromHexString(hex.Replace(" ", ""));
}

namespace MonsterFive;

/// <summary>Error numbers of the hosted back end that screens tell apart. Others travel as their bare number.</summary>
public enum OnlineServiceErrorCode
{
    Success = 0,
    Unknown = 1,
    InvalidParams = 1000,
    AccountNotFound = 1001,
    AccountBanned = 1002,
    InvalidUsernameOrPassword = 1003,
    InvalidTitleId = 1004,
    InvalidEmailAddress = 1005,
    EmailAddressNotAvailable = 1006,
    InvalidUsername = 1007,
    InvalidPassword = 1008,
    UsernameNotAvailable = 1009,
    AccountAlreadyLinked = 1011,
    InvalidEmailOrPassword = 1142,
    RequestViewConstraintParamsNotAllowed = 1303,
    NoContactEmailAddressFound = 1325,
}

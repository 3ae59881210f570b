namespace Vorna;

/// <summary>The order of the start-up steps.</summary>
public enum EDIntroStepState { PreLoad, SelectLanguage, QuibService, CDNDownAndLoadData, RequesetLogin, OzuNotice, Max }

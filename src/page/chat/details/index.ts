export { ChannelDetails } from './channel-details'
export { ChannelJoinButton, isHttpsUrl, JoinButton } from '../../meetings-common/join-button'
export { NextMeetingCard, useNextMeetingTime } from './next-meeting-card'
